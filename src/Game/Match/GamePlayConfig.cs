using Fennow.Game.Content;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Match;

/// <summary>Where in the content each module of a match finds its configuration. Built into the program.</summary>
public sealed class GamePlayConfig
{
    public required AssetPath GridModuleConfig { get; init; }

    public required AssetPath AiModuleConfig { get; init; }

    public required AssetPath TutorialHintModuleConfig { get; init; }

    public required AssetPath ActionSuggesitonModuleConfig { get; init; }

    public required AssetPath GuardZoneModuleConfig { get; init; }

    public required AssetPath CollectableModuleConfig { get; init; }

    public required AssetPath CameraModuleConfig { get; init; }

    public required AssetPath InputModuleConfig { get; init; }

    public required AssetPath ScriptedSequenceConfig { get; init; }

    public required AssetPath EmotesConfig { get; init; }

    public required AssetPath LifebarModuleConfig { get; init; }

    public required AssetPath FloatingTextModuleConfig { get; init; }

    public static GamePlayConfig Load() => GameEngine.Platform.Assets.Get<GamePlayConfig>(nameof(GamePlayConfig));
}
