using System.Text.Json.Serialization;
using Fennow.Engine.Localisation;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Heroes;

/// <summary>A hero as the screens show it.</summary>
public sealed class HeroDefinition
{
    /// <summary>The name by which authors know it.</summary>
    public string DebugHeroId { get; init; } = "";

    [Term]
    public string HeroName { get; init; } = "";

    [Term]
    public string HeroDesc { get; init; } = "";

    /// <summary>Its role in a few words.</summary>
    [Term]
    public string HeroArchetype { get; init; } = "";

    public HeroId HeroId { get; init; } = HeroId.Invalid;

    public SkinId DefaultDaySkin { get; init; } = SkinId.Invalid;

    public SkinId DefaultNightSkin { get; init; } = SkinId.Invalid;

    public EntityDefinitionId EntityDefinitionId { get; init; } = EntityDefinitionId.Invalid;

    /// <summary>A place among the hero's abilities, from 1.</summary>
    public int DefaultActiveAbility { get; init; }

    public int DefaultPassiveAbility { get; init; }

    public IReadOnlyList<HeroNameAsset> HeroNameAssets { get; init; } = [];

    /// <summary>The whole figure, without a ground.</summary>
    public TextureId PortraitHighRes { get; init; } = TextureId.Invalid;

    /// <summary>A round bust.</summary>
    public TextureId PortraitLowRes { get; init; } = TextureId.Invalid;

    public TextureId PortraitCampaignReward { get; init; } = TextureId.Invalid;

    public TextureId IconDeckBuilding { get; init; } = TextureId.Invalid;

    public TextureId IconShop { get; init; } = TextureId.Invalid;

    /// <summary>The default skin while none is equipped.</summary>
    [JsonIgnore]
    public SkinId CurrentEquippedDaySkin
    {
        get => field.IsValid ? field : DefaultDaySkin;
        set;
    } = SkinId.Invalid;

    /// <summary>The default skin while none is equipped.</summary>
    [JsonIgnore]
    public SkinId CurrentEquippedNightSkin
    {
        get => field.IsValid ? field : DefaultNightSkin;
        set;
    } = SkinId.Invalid;
}
