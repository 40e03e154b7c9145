using System.Collections;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>Switches every piece that has a look for each half of the day when the clock turns.</summary>
public sealed class SkinModule : BaseGameplayModule, ISkinModule
{
    private static readonly EntityDefinitionVariant DayVariant = new("day"), NightVariant = new("night");
    private static readonly VfxId DayVariantVfx = new("FX_SwitchPlayer_Day"), NightVariantVfx = new("FX_SwitchPlayer_Night");
    private static readonly VfxArguments VariantVfxArgs = new() { Duration = 3 };

    public override string Id => nameof(ISkinModule);

    public EntityDefinitionVariant CurrentDayNightVariant { get; private set; } = DayVariant;

    private static IClockModule Clock => GamePlayEngine.Module<IClockModule>();

    public PrefabVariant[] GetHeroSkins(PlayerId player)
    {
        var info = GamePlayEngine.Module<IPlayerModule>().GetPlayerInfo(player);
        return [new(DayVariant, FigureOf(info.DaySkin)), new(NightVariant, FigureOf(info.NightSkin))];
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Clock.DayNightChange -= OnDayNightChange;
        CurrentDayNightVariant = DayVariant;
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }

    protected override IEnumerator OnEnable()
    {
        Clock.DayNightChange += OnDayNightChange;
        yield break;
    }

    protected override IEnumerator OnResync()
    {
        Dress(Clock.EffectiveState.IsDay, showsSwitch: false);
        yield break;
    }

    private static AssetPath FigureOf(SkinId skin) =>
        GameEngine.Module<IDatabasesModule>().Skins[skin].Prefab ?? throw new InvalidOperationException($"The skin {skin} has no figure.");

    private void OnDayNightChange(IClockState state) => Dress(state.IsDay, showsSwitch: true);

    private void Dress(bool isDay, bool showsSwitch)
    {
        CurrentDayNightVariant = isDay ? DayVariant : NightVariant;
        var entities = GamePlayEngine.Module<IEntityModule>();
        foreach (var id in entities.GetEntityIds(static entity => entity.Definition is { DayNightVisualChange: true }))
        {
            if (entities.GetEntityInstance(id) is not { Visual: { } visual } instance)
            {
                continue;
            }

            if (showsSwitch && entities.GetEntity(id).Definition?.Type != EEntityType.Hireling)
            {
                GameEngine.Module<IVfxModule>().SpawnVfx(visual.Transform.Position, isDay ? DayVariantVfx : NightVariantVfx, VariantVfxArgs);
            }

            instance.ActivateVariant(CurrentDayNightVariant);
        }
    }
}
