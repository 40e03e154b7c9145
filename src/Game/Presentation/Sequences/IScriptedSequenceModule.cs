using Fennow.Game.Match;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>Plays the match's short pieces of choreography. Yield the sequence that it returns to wait for its end.</summary>
public interface IScriptedSequenceModule : IBaseGameplayModule
{
    /// <summary>Whether a unit's death is being played; it may still cast spells, and the unit is not removed yet.</summary>
    bool IsKilling { get; }

    /// <param name="args">What the sequence's <c>Init</c> asks for.</param>
    T Execute<T>(params object[] args)
        where T : BaseScriptedSequence;

    /// <summary>The one that a definition names.</summary>
    BaseScriptedSequence Execute(SequenceId id, params object[] args);

    /// <summary>Optional sequences lead the camera; a player who moves it by hand switches them off until the next turn.</summary>
    void ToggleOptionalEvent(bool enable);
}
