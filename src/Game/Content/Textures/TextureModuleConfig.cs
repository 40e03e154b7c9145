namespace Fennow.Game.Content.Textures;

/// <summary>Where the texture module finds its table.</summary>
public sealed record TextureModuleConfig(AssetPath TextureDatabase);
