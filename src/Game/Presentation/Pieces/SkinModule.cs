/*
 * Keeps the current day or night variant and dresses the pieces that have both looks in it. A turn
 * of the clock and a resynchronisation both lead to Dress, which stores the variant first and then
 * goes through the pieces. After a resynchronisation, or without scenery, they change at once;
 * otherwise each gets its own Turn coroutine, which waits for the right moment. Those coroutines
 * read the shared variant only when they switch, so overlapping ones end on the same look.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Engine.World;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>Switches every piece that has a look for each half of the day when the clock turns.</summary>
public sealed class SkinModule : BaseGameplayModule, ISkinModule
{
    private static readonly EntityDefinitionVariant dayVariant = new("day"), nightVariant = new("night");
    private static readonly VfxId dayVariantVfx = new("FX_SwitchPlayer_Day"), nightVariantVfx = new("FX_SwitchPlayer_Night");
    private static readonly VfxArguments variantVfxArgs = new() { Duration = 3 };
    private static readonly WaitForSeconds untilCovered = new(0.06f);

    public override string Id => nameof(ISkinModule);

    public EntityDefinitionVariant CurrentDayNightVariant { get; private set; } = dayVariant;

    /// <summary>Before the backdrop of a hero's death nothing tells why anybody should change.</summary>
    private static bool IsSeenAlone => GamePlayEngine.Module<ICameraModule>().CameraBackground.IsCameraOn;

    public PrefabVariant[] GetHeroSkins(PlayerId player)
    {
        var info = PlayerModule.GetPlayerInfo(player);
        return [new(dayVariant, FigureOf(info.DaySkin)), new(nightVariant, FigureOf(info.NightSkin))];
    }

    public override void OnDisable()
    {
        base.OnDisable();
        ClockModule.DayNightChange.RemoveListener(OnDayNightChange);
        // Back to the initial value, so that the next use of the module does not begin with the
        // night look left over from this one.
        CurrentDayNightVariant = dayVariant;
    }

    protected override IEnumerator OnEnable()
    {
        ClockModule.DayNightChange.AddListener(OnDayNightChange);
        yield break;
    }

    protected override IEnumerator OnResync()
    {
        // Catches up with the clock's state at once, since there is no turn to show.
        Dress(ClockModule.EffectiveState.IsDay, showsSwitch: false);
        yield break;
    }

    /// <summary>
    /// A skin without a prefab throws here, while the looks are being gathered, instead of passing
    /// on an empty path.
    /// </summary>
    private AssetPath FigureOf(SkinId skin) => Databases.Skins[skin].Prefab ?? throw new InvalidOperationException($"The skin {skin} has no figure.");

    private void OnDayNightChange(IClockState state) => Dress(state.IsDay, showsSwitch: true);

    private void Dress(bool isDay, bool showsSwitch)
    {
        // Set before the loop because both the immediate switch and the waiting coroutines read
        // it.
        CurrentDayNightVariant = isDay ? dayVariant : nightVariant;
        var scenery = showsSwitch ? GameEngine.Platform.Scenes.FindAll<Scenery>().FirstOrDefault() : null;
        foreach (var id in EntityModule.GetEntityIds(static entity => entity.Definition is { DayNightVisualChange: true }))
        {
            if (EntityModule.GetEntityInstance(id) is not { } instance)
            {
                continue;
            }

            if (scenery is null)
            {
                instance.ActivateVariant(CurrentDayNightVariant);
            }
            else
            {
                // A hireling gets no effect, and for Turn that also means no flash and no pause:
                // it just changes once the wait is over.
                StartCoroutine(Turn(instance, scenery, EntityModule.GetEntity(id).Type == EEntityType.Hireling ? null : isDay ? dayVariantVfx : nightVariantVfx));
            }
        }
    }

    /// <summary>It changes when the new light reaches it, in a flash that covers the change.</summary>
    private IEnumerator Turn(EntityInstance instance, Scenery scenery, VfxId? vfx)
    {
        var visual = instance.Visual;
        // Waits at least one frame, then until the light has arrived, no clip that plays only once
        // is running and the backdrop camera is off. Scenery that disappears ends the wait too,
        // and the piece then changes without it.
        do
        {
            yield return null;
        }
        while (visual.Exists && scenery.Exists && (!scenery.IsLitAt(visual.Transform.Position) || IsActing(instance) || IsSeenAlone));

        // The visual was taken before the wait, so a piece removed meanwhile is left alone.
        if (!visual.Exists)
        {
            yield break;
        }

        if (vfx is { } id)
        {
            GameEngine.Module<IVfxModule>().SpawnVfx(visual.Transform.Position, id, variantVfxArgs);
            instance.GetComponentInChildren<HitReaction>()?.LightUp();
            // The pause lets the effect and the first flash cover the figure before the looks are
            // swapped.
            yield return untilCovered;
        }

        // The day may have turned once more.
        instance.ActivateVariant(CurrentDayNightVariant);
        if (vfx is not null)
        {
            // The reaction is looked up again, after the switch, instead of keeping the one found
            // under the former look.
            instance.GetComponentInChildren<HitReaction>()?.LightUp();
        }
    }

    /// <summary>The rules may be waiting for a mark of the look that it shows.</summary>
    private static bool IsActing(EntityInstance instance) => instance.GetComponentInChildren<Figure>()?.Animator.State is { Loops: false };
}
