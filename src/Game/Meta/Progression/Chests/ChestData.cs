/*
 * Describes how one kind of chest looks, as loaded configuration that cannot change after
 * construction. ChestModule keys these entries by ChestType; the opening prompt looks up the entry
 * of its chest there, and its result section shows MainTexture and ChestName.
 */
using Fennow.Engine.Localisation;
using Fennow.Engine.UI.Sprites;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Chests;

/// <summary>The name and the sprites of one kind of chest.</summary>
public sealed class ChestData
{
    /// <summary>
    /// Serves as the dictionary key in ChestModule, so two entries of the same type would make its
    /// ToDictionary throw.
    /// </summary>
    public ChestSubtype ChestType { get; init; }

    /// <summary>That of the shop's bundle which sells it.</summary>
    public string Code { get; init; } = "";

    [Term]
    public string ChestName { get; init; } = "";

    [SpriteName]
    public TextureId MainTexture { get; init; } = TextureId.Invalid;

    [SpriteName]
    public TextureId OpeningClosedTextureId { get; init; } = TextureId.Invalid;

    [SpriteName]
    public TextureId OpeningTopTextureId { get; init; } = TextureId.Invalid;

    [SpriteName]
    public TextureId OpeningBottomTextureId { get; init; } = TextureId.Invalid;

    [SpriteName]
    public TextureId PopupTexture { get; init; } = TextureId.Invalid;

    [SpriteName]
    public TextureId PopupAdditionalTexture { get; init; } = TextureId.Invalid;
}
