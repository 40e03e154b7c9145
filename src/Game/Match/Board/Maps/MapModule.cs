/*
 * Brings a match's map on stage and lets the clock drive its sound. Load looks the map up,
 * remembers it, unloads the scenes of other maps, then loads and shows its own. Each day or night
 * change then reads that remembered map to choose music and ambiance, so a map must be loaded
 * before the first change arrives. The clock listener lives from OnEnable to OnDisable.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Scenes;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Presentation.Music;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Board.Maps;

/// <inheritdoc cref="IMapModule"/>
public sealed class MapModule : BaseGameplayModule, IMapModule
{
    private static readonly SoundId dayAnnouncement = new("SFX_Voice_Announcer_Vovavov");
    private static readonly SoundId nightAnnouncement = new("SFX_Voice_Announcer_Vivarirads");

    private MapData? mapLayout;
    /// <summary>
    /// False from enabling until the first day or night change, which starts the music without an
    /// announcement; later changes announce themselves and cross-fade.
    /// </summary>
    private bool isMusicPlaying;
    /// <summary>
    /// The one ambiance sound in play, disposed before another replaces it and on disabling; null
    /// where the map has none for that time.
    /// </summary>
    private SoundObject? ambiance;

    public override string Id => nameof(IMapModule);

    public MapData MapLayout => mapLayout ?? throw new InvalidOperationException("No map has been loaded yet.");

    public IReadOnlyList<MapPoint> PortalPoints => MapLayout.PortalPoints;

    public IReadOnlyList<MapPoint> SpawnPoints => MapLayout.SpawnPoints;

    /// <summary>
    /// The guide's map wins even when another is loaded; without either, MapLayout throws.
    /// </summary>
    public SceneId SceneIdForCurrentTier => (GameEngine.Module<IBattleGuide>().MapData ?? MapLayout).SceneId;

    public FrameTask LoadMap(MapId mapId) => StartCoroutine(Load(mapId));

    /// <summary>
    /// The first portal listed for the player's side counts; a map without one for that side makes
    /// First throw.
    /// </summary>
    public int GetPortalTileOf(IPlayerInfo playerInfo) => PortalPoints.First(point => point.BoardSideId == playerInfo.BoardSide).TileId;

    public override void OnDisable()
    {
        base.OnDisable();
        ClockModule.DayNightChange.RemoveListener(OnDayNightChange);
        ambiance?.Dispose();
    }

    protected override IEnumerator OnEnable()
    {
        isMusicPlaying = false;
        ClockModule.DayNightChange.AddListener(OnDayNightChange);
        yield break;
    }

    private IEnumerator Load(MapId mapId)
    {
        var platform = GameEngine.Platform;
        var maps = Databases.Maps;
        if (!maps.TryGetValue(mapId, out var map))
        {
            platform.Log.Error($"MapDatabase is missing a reference to mapId {mapId}!\n");
            yield break;
        }

        platform.Log.Info($"Loading {map.SceneId.Name} mapId {mapId.Name} {mapId.Id} from MapDatabase\n");
        // Set before the scenes change, so MapLayout already answers for the new map while they
        // load.
        mapLayout = map;
        var scenes = GameEngine.Module<ISceneModule>();

        // That of the last match, and one that a lesson got ready for another: two lands would lie over each other.
        foreach (var other in maps.Keys.Select(id => maps[id].SceneId).Distinct().Where(scene => scene != map.SceneId && scenes.IsLoaded(scene)))
        {
            yield return scenes.Unload(other);
        }

        // Asked, not remembered: loading another scene by itself takes the map's along.
        if (!scenes.IsLoaded(map.SceneId))
        {
            yield return scenes.LoadAndWaitForScene(map.SceneId);
        }

        // Needed even when nothing was loaded just now, as a scene kept from an earlier match may
        // be hidden. A scene without a controller stays as it is.
        platform.Scenes.FindAll<MapController>().FirstOrDefault()?.ToggleScene(true);
    }

    private void OnDayNightChange(IClockState clock)
    {
        var (player, music) = (GameEngine.Module<IMusicModule>(), MapLayout.Music);
        var time = clock.IsDay ? EMusicType.Day : EMusicType.Night;
        var track = music.GetSoundIndex(time);
        PlayAmbiance(time);
        if (!isMusicPlaying)
        {
            isMusicPlaying = true;
            player.PlayMusic(music.GetPlayableTracks(), track, resetVolume: false);
            return;
        }

        GameEngine.Module<ISoundModule>().PlaySound(clock.IsDay ? dayAnnouncement : nightAnnouncement);
        player.CrossFade(track, music.CrossFadeDuration);
    }

    private void PlayAmbiance(EMusicType time)
    {
        ambiance?.Dispose();
        var beds = MapLayout.Ambiance;
        var seconds = beds.CrossFadeDuration;
        // A negative index means no track for this time, hence silence; index 0 is a valid first
        // track.
        ambiance = beds.GetSoundIndex(time) is >= 0 and var index
            ? GameEngine.Module<ISoundModule>().PlaySound(
                beds.MusicTracks[index].MusicSoundId, new SoundArguments { FadeDuration = seconds, FadeOutDuration = seconds })
            : null;
    }
}
