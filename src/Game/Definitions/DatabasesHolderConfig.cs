using Fennow.Game.Content;

namespace Fennow.Game.Definitions;

/// <summary>Where the definitions lie.</summary>
public sealed record DatabasesHolderConfig(
    AssetPath Abilities,
    AssetPath EntityDefinitions,
    AssetPath GridPatterns,
    AssetPath MapData,
    AssetPath Skins,
    AssetPath SpellData,
    AssetPath Stats,
    AssetPath Status,
    AssetPath Tier);
