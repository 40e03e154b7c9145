/*
 * Checks that locks on the parts of the top bar are counted for each owner, and that hiding
 * outranks greying.
 */
using Fennow.Game.UI.Framework.TopBarLocks;
using static Fennow.Game.UI.Framework.TopBarLocks.EPlayerInfoDisplay;
using static Fennow.Game.UI.Framework.TopBarLocks.EPlayerInfoDisplayState;

namespace Fennow.Game.Tests.UI.Framework;

public sealed class PlayerInfoDisplayTests
{
    [Fact]
    public void Hiding_wins_over_greying_every_lock_counts_and_only_changes_are_told()
    {
        using var game = new TestGame();
        using var bar = new PlayerInfoDisplayModule();
        List<EPlayerInfoDisplayState> told = [];
        bar.OnDisplayStateChangedEvent(GoldBar).AddListener(told.Add);

        bar.Hide(AllGold, "chest");
        bar.Hide(GoldBar, "chest");
        bar.GreyOut(AllButLevelBar, "prompt");
        Assert.Equal([Hidden, Hidden, GreyedOut, Revealed, Revealed], new[] { GoldBar, AddGoldButton, ShardsBar, LevelBar, AllGold }.Select(bar.GetDisplayState));

        // An owner without locks changes nothing. "chest" has hidden GoldBar twice, so one reveal
        // leaves it hidden, while AddGoldButton falls back to the grey of "prompt".
        bar.Reveal(All, "nobody");
        bar.Reveal(All, "chest");
        Assert.Equal((Hidden, GreyedOut), (bar.GetDisplayState(GoldBar), bar.GetDisplayState(AddGoldButton)));

        bar.Reveal(All, "chest");
        bar.Reveal(All, "prompt");
        Assert.Equal([Hidden, GreyedOut, Revealed], told);
    }
}
