/*
 * Puts together the real grid, input, board and map modules with sample ones for the pieces,
 * camera, clock and journal. Support modules go to GameEngine, those of the match to its own
 * GamePlayEngine. After construction, Initialize has to run to its end before the first Begin;
 * Begin can then be run again for each further match, on the same modules.
 */
using System.Collections;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Saving;
using Fennow.Game.Core.Scenes;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Board.Systems;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.GuardZones;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Music;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.Services.Settings;
using Fennow.Game.StartUp;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Sample;

/// <summary>
/// The real board with a small working set of pieces around it, without room, turns or spells. The board's sample screen,
/// its tests and its benchmark play on it.
/// </summary>
internal sealed class SampleMatch
{
    private static readonly SceneId container = new("container");

    private readonly GamePlayEngine engine = new();

    /// <summary>Needs a <see cref="GameEngine"/> with its content. Of the support modules it adds those that are not there.</summary>
    public SampleMatch()
    {
        var config = GameConfig.Load();
        Supply<ISaveModule>(new SaveModule());
        Supply<ISceneModule>(new SceneModule(config.SceneModuleConfig));
        Supply<IDatabasesModule>(new DatabasesModule(config.DatabaseHolderModuleConfig));
        Supply<ISoundModule>(new SoundModule(config.SoundModuleConfig));
        Supply<ISettingModule>(new SettingModule());
        Supply<IMusicModule>(new MusicModule(config.MusicModuleConfig));
        Supply<ISfxModule>(new SampleJournal.Voices(Journal));
        Supply<IVfxModule>(new SampleEffects());

        var paths = GamePlayConfig.Load();
        // Made here and not in an initializer, because it needs the Journal, which an initializer
        // of one property cannot read from another. It has to exist before the guard zones below,
        // which share it.
        Pieces = new SamplePieces(Journal);
        engine.Add<ICommandModule>(new SampleJournal.Room(Journal));
        engine.Add<IGridModule>(new GridModule(paths.GridModuleConfig));
        engine.Add<IPlayerModule>(Players);
        engine.Add<IEntityModule>(Pieces);
        engine.Add<ICameraModule>(new SampleCamera(Journal));
        engine.Add<IInputModule>(new InputModule(paths.InputModuleConfig));
        engine.Add<IBoardModule>(new BoardModule());
        engine.Add<IMapModule>(new MapModule());
        engine.Add<IStatusModule>(new SampleJournal.Statuses(Journal));
        engine.Add<IClockModule>(Clock);
        engine.Add<IGuardZoneModule>(new SampleGuardZones(Pieces));
    }

    public SampleJournal Journal { get; } = new();

    public SamplePlayers Players { get; } = new();

    public SampleClock Clock { get; } = new();

    public SamplePieces Pieces { get; }

    public static IGridModule Grid => GamePlayEngine.Module<IGridModule>();

    /// <summary>For who has no game running: a new <see cref="GameEngine"/> on the shipped content.</summary>
    public static SampleMatch OnShippedContent()
    {
        // Creating the engine is enough, as it is reached through static members afterwards. The
        // content has to be registered before the constructor of SampleMatch loads its
        // configurations.
        _ = new GameEngine();
        GameEngine.Register<IAssetBundleModule>(ShippedContent.Open());
        return new SampleMatch();
    }

    public IEnumerator Initialize()
    {
        // The support modules are initialized before those of the match. The container scene is
        // loaded last, through the scene module that this has made ready.
        yield return new ModuleInitilization([.. GameEngine.Modules]).Execute();
        yield return engine.InitializeModules();
        var scenes = GameEngine.Module<ISceneModule>();
        yield return scenes.LoadAndWaitForScene(container);
        scenes.SetActive(container);
    }

    /// <summary>Ends the match before it and sets up an empty board.</summary>
    public IEnumerator Begin(MapId map, BoardSideId side)
    {
        // Also runs before the first match, when there is nothing to end yet.
        engine.Disable();
        // Set before the modules are enabled and the map is loaded, so that whatever asks for the
        // side on the way gets the new one.
        Players.BoardSide = side;
        yield return engine.EnableModules();
        yield return GamePlayEngine.Module<IMapModule>().LoadMap(map);
        // The map has to be loaded by now, and the grid has to be there before the modules hear
        // that the game will begin.
        Grid.LoadGrid();
        yield return engine.GameWillBegin();
        // The clock keeps its time of day from match to match. Beginning it again with the same
        // value sets the shaders and tells the listeners of this match.
        Clock.Begin(Clock.IsDay);
    }

    private static void Supply<T>(IBaseModule module)
        where T : class
    {
        // A module that a running game has registered stays in use. The one passed in has been
        // constructed all the same and is then dropped.
        if (!GameEngine.HasModule<T>())
        {
            GameEngine.Register<T>(module);
        }
    }
}
