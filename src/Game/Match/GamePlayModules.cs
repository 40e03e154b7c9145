using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Board.Systems;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Collectibles;
using Fennow.Game.Match.Entities.GuardZones;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Traps;
using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Flow.Deck;
using Fennow.Game.Match.Flow.Emotes;
using Fennow.Game.Match.Flow.Ending;
using Fennow.Game.Match.Flow.Mana;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Game.Match.Protocol.Reconnection;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.Presentation.FloatingTexts;
using Fennow.Game.Presentation.Hud.Overlays;
using Fennow.Game.Presentation.LifeBars;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Tutorial;
using Fennow.Game.Tutorial.Hints;
using Fennow.Game.Tutorial.Suggestions;

namespace Fennow.Game.Match;

/// <summary>The modules of a match, in the order in which they are initialised, enabled, set up, resynchronised and disabled.</summary>
public static class GamePlayModules
{
    /// <param name="client">With a mere room, one that is filled by hand, the modules that lead into a match and out of it are left out.</param>
    public static void CreateModules(this GamePlayEngine engine, IRoomClient client)
    {
        var config = GamePlayConfig.Load();
        var commands = engine.Add<ICommandModule>(new CommandModule());
        var connection = client is RealtimeClient realtime ? engine.Add<IPhotonProtocolModule>(new PhotonProtocolModule(realtime, commands)) : null;
        var protocol = engine.Add<IGameplayProtocolModule>(new GameplayProtocolModule(client, commands));
        var properties = protocol.Properties;
        engine.Add<IGridModule>(new GridModule(config.GridModuleConfig));
        engine.Add<IPlayerModule>(new PlayerModule());
        engine.Add<IEntityModule>(new EntityModule());
        engine.Add<ICameraModule>(new CameraModule(config.CameraModuleConfig));
        engine.Add<IInputModule>(new InputModule(config.InputModuleConfig));
        engine.Add<IBoardModule>(new BoardModule());
        engine.Add<ISpellModule>(new SpellModule());
        engine.Add<IStatsModule>(new StatsModule());
        engine.Add<IMapModule>(new MapModule());
        engine.Add<IStatusModule>(new StatusModule());
        engine.Add<IClockModule>(new ClockModule(client, commands, properties));
        engine.Add<IAnimationModule>(new AnimationModule());
        engine.Add<ISkinModule>(new SkinModule());
        var guardZones = engine.Add<IGuardZoneModule>(new GuardZoneModule(config.GuardZoneModuleConfig));
        engine.Add<ITrapModule>(new TrapModule());
        var flow = connection is null ? null : engine.Add<IGameFlowModule>(new GameFlowModule(commands, protocol));
        engine.Add<ILifeBarModule>(new LifeBarModule(config.LifebarModuleConfig));
        engine.Add<IInGameAbilityModule>(new InGameAbilityModule());
        engine.Add<IInGameHirelingsModule>(new InGameHirelingsModule());
        engine.Add<IInGameDeckModule>(new InGameDeckModule(properties));
        engine.Add<ICollectibleModule>(new CollectibleModule(config.CollectableModuleConfig));
        engine.Add<IManaModule>(new ManaModule(commands, properties));
        if (connection is not null)
        {
            engine.Add<IGameResultModule>(new GameResultModule(connection));
        }

        engine.Add<IGameActionModule>(new GameActionModule(commands, properties));
        if (flow is not null)
        {
            engine.Add<ITutorialHintModule>(new TutorialHintModule(config.TutorialHintModuleConfig, flow, guardZones));
        }

        var ai = engine.Add<IAiModule>(new AiModule(config.AiModuleConfig));
        engine.Add<IFloatingTextModule>(new FloatingTextModule(config.FloatingTextModuleConfig));
        if (flow is not null)
        {
            engine.Add<IActionSuggestionModule>(new ActionSuggestionModule(config.ActionSuggesitonModuleConfig, flow, ai));
        }

        engine.Add<IHudOverlayModule>(new HudOverlayModule());
        engine.Add<IScriptedSequenceModule>(new ScriptedSequenceModule(config.ScriptedSequenceConfig));
        engine.Add<IEmoteModule>(new EmoteModule(config.EmotesConfig, commands));
    }
}
