using Fennow.Engine.Input;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Players;
using static Fennow.Game.Tests.Meta.Belongings;
using static Fennow.Game.Tests.UI.Hub.HubPlay;

namespace Fennow.Game.Tests.UI.Hub;

public sealed class HubChestTests : IDisposable
{
    private const string Empty = "Win a chest";

    private readonly RunningGame game = RunningGame.InMenu();

    private static IEnumerable<string> Slots => MainHub.ChestButtons.Select(slot => slot.Words());

    /// <summary>One chest ready, one with 50 of its 180 minutes left, one that waits for it, and an empty slot.</summary>
    internal static void FillSlots(RunningGame game, Player player)
    {
        var now = game.Platform.Clock.Epoch / 1000;
        player.Chests.Slots[0] = Slot(1, "DUZEVA", 8, now - 10);
        player.Chests.Slots[1] = Slot(2, "RARE", 3, now + 3000);
        player.Chests.Slots[2] = Slot(3, "COMMON", 1, 0);

        static GameChestStatusDto Slot(int number, string kind, int hours, long ready) => new()
        {
            chestIndex = number,
            subtype = kind,
            tier = 1,
            openingTimeInSec = hours * 3600,
            timestamp = ready == 0 ? 0 : ready - (hours * 3600),
            readyTimestamp = ready,
        };
    }

    [Fact]
    public void A_slot_waits_for_the_one_that_counts_down_and_says_so()
    {
        List<ETutorialEvent> told = [];
        game.ReturnWith(player => FillSlots(game, player));
        GameEngine.Module<ITutorialModule>().OnTutorialEventReceived += type =>
        {
            told.Add(type);
            return Array.Empty<object>().GetEnumerator();
        };
        Assert.Matches(@"^Open,49m5\ds\|/\|5,1H,Win a chest$", string.Join(',', Slots));

        game.Tap(MainHub.ChestButtons[2]);
        game.Settle();
        Assert.True(game.Shows("One chest at a time"));
        Assert.False(Screens.IsViewLoaded(EScreen.ChestPreviewPrompt));

        game.Pass(TimeSpan.FromMinutes(25));
        Assert.Matches(@"^24m5\ds\|/\|3$", Slots.ElementAt(1));

        game.Pass(TimeSpan.FromMinutes(25));
        game.Run(2);
        Assert.Equal(["Open", "Open", "1H", Empty], Slots);
        Assert.True(MainHub.ChestButtons[2].LockedState.IsActive);
        Assert.Single(told, ETutorialEvent.ChestUnlocked);
    }

    [Fact]
    public void Won_gems_light_up_one_by_one_and_only_once()
    {
        game.ReturnWith(player => (player.SunGems, player.MoonGems) = (3, 5));
        var eclipse = MainHub.EclipseChestButton;
        Assert.Equal((3, "EclipseChest_MoonSide_Ready"), Shown());

        Inventory.UpdateInventory(new InventoryDto { sunGems = 5, moonGems = 5 });
        Assert.Equal(3, Shown().Lit);
        game.Run(1);
        Assert.Equal(4, Shown().Lit);
        game.Run(2);
        Assert.Equal((5, "EclipseChestFusion_Idle"), Shown());

        Inventory.ForceUpdate();
        Assert.Equal((5, "EclipseChestFusion_Idle"), Shown());

        (int Lit, string?) Shown() => (eclipse.DayOrbs.Count(orb => orb.Object.IsActive), eclipse.ChestAnimator.State?.Name);
    }

    public void Dispose() => game.Dispose();
}
