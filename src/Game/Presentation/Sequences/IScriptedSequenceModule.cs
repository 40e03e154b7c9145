using Fennow.Game.Match;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>Plays the match's short pieces of choreography. Yield the sequence that it returns to wait for its end.</summary>
public interface IScriptedSequenceModule : IBaseGameplayModule
{
    /// <summary>Whether a unit's death is being played; it may still cast spells, and the unit is not removed yet.</summary>
    bool IsKilling { get; }

    T Execute<T>()
        where T : BaseIntroSequence;

    /// <param name="init">Tells the sequence what it is about: <c>shake => shake.Init(id)</c>.</param>
    T Execute<T>(Action<T> init)
        where T : BaseScriptedSequence;

    /// <summary>The one that a spell names; it is an <see cref="ISpellCastSequence"/>.</summary>
    BaseScriptedSequence Execute(SequenceId id, EntityId caster, int[] tiles);

    /// <summary>Optional sequences lead the camera; a player who moves it by hand switches them off until the next turn.</summary>
    void ToggleOptionalEvent(bool enable);
}
