using Fennow.Game.Definitions;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Tiers;

/// <summary>One step of the ladder.</summary>
/// <param name="MaxTrophies">Below 1 for a tier that has no end.</param>
public sealed record TierPromptSlotVisualData(
    TierEntry Tier, int MinTrophies, int MaxTrophies, ETierSlotState TierState, IReadOnlyList<TierCardItemVisualData> CardVisualDatas);

/// <summary>A card that a tier brings.</summary>
public sealed record TierCardItemVisualData(SpellGroupId CardId, bool IsHireling, CardVisualData Card);

/// <summary>Whether the player has reached a tier.</summary>
public enum ETierSlotState
{
    Locked = 0,
    Unlocked = 1,
    NewlyUnlocked = 2,
}
