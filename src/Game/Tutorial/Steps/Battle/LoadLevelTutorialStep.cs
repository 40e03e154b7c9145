/*
 * Sets the tutorial's map, unloads the scene of the player's tier if it is a different one, and
 * preloads the map's scene. If the step is also to enter the game and no match is running, it puts
 * up the loading screen before this and goes to the tutorial game after it.
 */
using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Scenes;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Battle;

/// <summary>Chooses the map of the scripted battle, gets its scene ready and begins the match.</summary>
public sealed class LoadLevelTutorialStep : BaseTutorialStep
{
    public required MapId Map { get; init; }

    /// <summary>Has no effect while a match is running.</summary>
    public bool EnterGame { get; init; }

    /// <summary>Where the player's other matches are played.</summary>
    internal static SceneId TierScene
    {
        get
        {
            var databases = GameEngine.Module<IDatabasesModule>();
            return databases.Maps[databases.Tier.GetMapForTier(GameEngine.Module<IAccountModule>().GameCurrentTier)].SceneId;
        }
    }

    private static ISceneModule Scenes => GameEngine.Module<ISceneModule>();

    protected override IEnumerator PlayStep_internal()
    {
        // Decided once, so that the loading screen at the start and the transition at the end go
        // together even if the state changes between them.
        var entersGame = EnterGame && !GamePlayEngine.IsEnabled;
        if (entersGame)
        {
            yield return AfterAllTransitions();
            yield return Show(EScreen.LoadingScreen, layer: EViewLayer.Main);
        }

        Tutorial.SetTutorialMap(Map);
        var scene = GameEngine.Module<IDatabasesModule>().Maps[Map].SceneId;
        // If both maps share a scene, it stays, since it is the very one wanted next.
        if (TierScene != scene)
        {
            yield return UnloadTierScene(TierScene);
        }

        Scenes.PreloadScene(scene);
        if (entersGame)
        {
            GameEngine.Module<IAppTransitionModule>().GoToTutorialGame();
        }
    }

    private static IEnumerator UnloadTierScene(SceneId scene)
    {
        // A scene still loading can't be judged yet, so its load is awaited first; one that was
        // never loaded passes straight through.
        yield return Until(() => !Scenes.IsSceneLoading(scene));
        if (Scenes.IsLoaded(scene))
        {
            Scenes.Unload(scene);
        }
    }
}
