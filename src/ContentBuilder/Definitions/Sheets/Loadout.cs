using Fennow.Protocol.Identifiers;

namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>What a hero takes into a match when nobody chose. Cards stand by their names.</summary>
internal sealed class Loadout
{
    public SkinId DaySkin { get; init; } = SkinId.Invalid;

    public SkinId NightSkin { get; init; } = SkinId.Invalid;

    public AbilityId ActiveAbility { get; init; } = AbilityId.Invalid;

    public AbilityId PassiveAbility { get; init; } = AbilityId.Invalid;

    public IReadOnlyList<string> Deck { get; init; } = [];

    public IReadOnlyList<string> Hirelings { get; init; } = [];
}
