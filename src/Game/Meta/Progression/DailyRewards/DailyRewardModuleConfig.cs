using Fennow.Engine;
using Fennow.Engine.Localisation;
using Fennow.Engine.UI.Sprites;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.DailyRewards;

/// <summary>How the calendar shows each kind of reward.</summary>
public sealed class DailyRewardModuleConfig
{
    public Dictionary<EDailyRewardType, DailyRewardLook> Looks { get; init; } = [];

    /// <summary>For authors to mark a calendar that they try out, with a note beside it. The game reads neither.</summary>
    public bool Test { get; init; } = true;

    /// <inheritdoc cref="Test"/>
    public string Message { get; init; } = "";
}

/// <summary>The name of a kind of reward, its sprite and the light behind it.</summary>
public sealed class DailyRewardLook
{
    [Term]
    public required string Name { get; init; }

    /// <summary>Cards have none.</summary>
    [SpriteName]
    public TextureId Sprite { get; init; } = TextureId.Invalid;

    public required Color Glow { get; init; }
}
