using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Content.Textures;

/// <summary>Which sprite each id shows. The content builder writes it: every name of the sprite table is an id.</summary>
public sealed record TextureDatabase(IReadOnlyList<TextureEntry> Textures);

public sealed record TextureEntry(TextureId Id, AssetPath TexturePath);
