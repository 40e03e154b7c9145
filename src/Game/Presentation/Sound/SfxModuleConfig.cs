using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sound;

/// <summary>The voices of all characters.</summary>
public sealed record SfxModuleConfig(IReadOnlyList<SfxData> SfxData);

/// <summary>What one kind of character says to one event.</summary>
public sealed record SfxData(VoEventId EventId, EntityDefinitionId EntityDefinitionId, SoundId SoundId)
{
    /// <summary>For the event of a cast only.</summary>
    public SpellId SpellId { get; init; } = SpellId.Invalid;
}
