using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sound;

/// <summary>Gives the characters their voices.</summary>
public interface ISfxModule : IBaseModule
{
    /// <summary>Plays what the character says to the event, if it says anything.</summary>
    void RaiseEvent(VoEventId eventId, EntityDefinitionId definitionId);

    /// <summary>Plays what the character says when it casts this spell.</summary>
    void RaiseCastEvent(EntityDefinitionId definitionId, SpellId spellId);
}
