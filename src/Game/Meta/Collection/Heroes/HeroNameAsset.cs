using Fennow.Game.Content;

namespace Fennow.Game.Meta.Collection.Heroes;

/// <summary>A template that shows a hero's name as a title.</summary>
public sealed record HeroNameAsset(HeroNameAlignment Alignment, AssetPath NamePrefabAssetPath);

/// <summary>Where a title stands in its box.</summary>
public enum HeroNameAlignment
{
    UpperLeft = 0,
    MiddleCenter = 1,
}
