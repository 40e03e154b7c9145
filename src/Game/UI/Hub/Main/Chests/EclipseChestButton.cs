using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.UI.Framework;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Hub.Main.Chests;

/// <summary>
/// The eclipse chest with its rows of day and night gems. Gems that were won since it was last shown light up one by
/// one, and the chest shows which rows are full.
/// </summary>
public sealed class EclipseChestButton : Component
{
    private int dayOrbsCount;
    private int nightOrbsCount;
    private bool isChestAnimationDone;

    public Action? ButtonCallback { get; set; }

    /// <summary>Each plays the first state of its machine when it is switched on, and "Collected" when it is new.</summary>
    public List<Animator> DayOrbs { get; } = [];

    public List<Animator> NightOrbs { get; } = [];

    public required SceneObject DayHighlight { get; set; }

    public required SceneObject NightHighlight { get; set; }

    /// <summary>Shown when a chest can be opened. Two full rows open one together.</summary>
    public required SceneObject Badge { get; set; }

    public required Animator ChestAnimator { get; set; }

    /// <summary>Before the first new gem, and from each one to the next.</summary>
    public float SecondsPerOrb { get; set; }

    [SoundName]
    public SoundId OrbSound { get; set; } = SoundId.Invalid;

    private static IInventoryModule Inventory => GameEngine.Module<IInventoryModule>();

    public void SetOrbsCount(int dayOrbsCount, int nightOrbsCount)
    {
        SetDayOrbsCount(dayOrbsCount);
        SetNightOrbsCount(nightOrbsCount);
        StopTasks();
        StartTask(CollectNewOrbs());
    }

    public void SetDayOrbsCount(int count)
    {
        dayOrbsCount = count;
        Light(DayOrbs, count - Math.Max(Inventory.SunGemsWon, 0));
        Inventory.SunGemsWon = 0;
    }

    public void SetNightOrbsCount(int count)
    {
        nightOrbsCount = count;
        Light(NightOrbs, count - Math.Max(Inventory.MoonGemsWon, 0));
        Inventory.MoonGemsWon = 0;
    }

    public void EnableDayHighlight(bool isEnable) => DayHighlight.SetActive(isEnable);

    public void EnableNightHighlight(bool isEnable) => NightHighlight.SetActive(isEnable);

    public void OnEclipseChestButtonClick()
    {
        if (isChestAnimationDone)
        {
            ButtonCallback?.Invoke();
        }
    }

    private static void Light(List<Animator> orbs, int count)
    {
        foreach (var (index, orb) in orbs.Index())
        {
            orb.Object.SetActive(index < count);
        }
    }

    private static bool IsFull(List<Animator> orbs) => orbs.TrueForAll(static orb => orb.Object.IsActiveSelf);

    private IEnumerator CollectNewOrbs()
    {
        isChestAnimationDone = false;
        ShowReadiness(whenBothAreFull: "EclipseChestFusion_Idle");
        foreach (var orb in DayOrbs.Take(dayOrbsCount).Concat(NightOrbs.Take(nightOrbsCount)).Where(static orb => !orb.Object.IsActiveSelf))
        {
            yield return new WaitForSeconds(SecondsPerOrb);
            orb.Object.SetActive(true);
            orb.Play("Collected");
            InterfaceSounds.Play(OrbSound);
            ShowReadiness(whenBothAreFull: "Fusion_Ready");
        }

        isChestAnimationDone = true;
    }

    private void ShowReadiness(string whenBothAreFull)
    {
        EnableDayHighlight(IsFull(DayOrbs));
        EnableNightHighlight(IsFull(NightOrbs));
        Badge.SetActive(IsFull(DayOrbs) || IsFull(NightOrbs));
        var state = (IsFull(DayOrbs), IsFull(NightOrbs)) switch
        {
            (true, true) => whenBothAreFull,
            (true, false) => "EclipseChest_SunSide_Ready",
            (false, true) => "EclipseChest_MoonSide_Ready",
            (false, false) => "Not_Ready_State",
        };
        if (ChestAnimator.State?.Name != state)
        {
            ChestAnimator.Play(state);
        }
    }
}
