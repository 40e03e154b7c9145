using Fennow.Engine;
using Fennow.Engine.Localisation;
using Fennow.Game.Core.Vocabulary;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Framework.Visuals;

/// <summary>How rarities and the times of day look. Each may have one entry only.</summary>
public sealed class UIVisualConfig
{
    private Dictionary<ERarity, RarityVisualEntry>? rarities;
    private Dictionary<EClockCycle, ClockVisualEntry>? clockCycles;

    public IReadOnlyList<RarityVisualEntry> RarityVisualEntries { get; init; } = [];

    public IReadOnlyList<ClockVisualEntry> ClockVisualEntries { get; init; } = [];

    public RarityVisualEntry? GetRarityEntry(ERarity rarity) =>
        (rarities ??= RarityVisualEntries.ToDictionary(static entry => entry.Rarity)).GetValueOrDefault(rarity);

    public ClockVisualEntry? GetClockCycleEntry(EClockCycle clockCycle) =>
        (clockCycles ??= ClockVisualEntries.ToDictionary(static entry => entry.ClockCycle)).GetValueOrDefault(clockCycle);
}

/// <summary>The frames and colours of the cards of one rarity.</summary>
public sealed class RarityVisualEntry
{
    public required ERarity Rarity { get; init; }

    /// <summary>The wash over the foot of a card's sprite.</summary>
    public TextureId GradientTextureId { get; init; } = TextureId.Invalid;

    public TextureId CardFrameTextureId { get; init; } = TextureId.Invalid;

    public TextureId HudCardFrameTextureId { get; init; } = TextureId.Invalid;

    public TextureId PopupSupportTextureId { get; init; } = TextureId.Invalid;

    public TextureId ShopSupportTextureId { get; init; } = TextureId.Invalid;

    public TextureId CardStackTextureId { get; init; } = TextureId.Invalid;

    public Color TextColor { get; init; } = Color.White;

    /// <summary>Of the rays behind a card that is presented.</summary>
    public Color RayOfGodColor { get; init; } = Color.White;

    [Term]
    public string RarityLocId { get; init; } = "";
}

/// <summary>The sign, frame and colour of what belongs to day or night.</summary>
public sealed class ClockVisualEntry
{
    public required EClockCycle ClockCycle { get; init; }

    public TextureId IconTextureId { get; init; } = TextureId.Invalid;

    public TextureId FrameTextureId { get; init; } = TextureId.Invalid;

    public Color TextColor { get; init; } = Color.White;

    [Term]
    public string ClockCycleLocId { get; init; } = "";
}
