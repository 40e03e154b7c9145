using System.Text.Json.Serialization;
using Fennow.Engine.Localisation;
using Fennow.Game.Content;
using Fennow.Game.Core.Vocabulary;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Definitions;

/// <summary>A look of a hero, for the day or for the night.</summary>
public sealed class SkinDatabaseEntry : IDatabaseEntry<SkinId, SkinDatabaseEntry>
{
    [Term]
    public string SkinName { get; init; } = "";

    public TextureId LowResStoreTexure { get; init; } = TextureId.Invalid;

    public TextureId HighResStoreTexure { get; init; } = TextureId.Invalid;

    public TextureId SquareIcon { get; init; } = TextureId.Invalid;

    public AssetPath? Prefab { get; init; }

    [JsonPropertyName("skinId")]
    public SkinId Id { get; init; } = SkinId.Invalid;

    public EntityDefinitionId HeroEntityId { get; init; } = EntityDefinitionId.Invalid;

    public EClockCycle ClockCycle { get; init; }

    /// <summary>As the backend says; unknown until it has been asked.</summary>
    [JsonIgnore]
    public bool IsEnable { get; set; }

    /// <summary>Whether the backend lets it be used in matches.</summary>
    [JsonIgnore]
    public bool IsPlayable { get; set; }

    [JsonIgnore]
    public long SkinJavaId => IdMapping.GetBackendSkinIdBySkinId(Id);

    SkinDatabaseEntry IDatabaseEntry<SkinId, SkinDatabaseEntry>.Value => this;
}
