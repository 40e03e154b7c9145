/*
 * Makes one slip in a tutorial file and expects TutorialCheck to tell it. A row names the file
 * below TutorialCheck.Folder, without its extension. The slips reach from misspelt names to
 * lessons that hold an event without releasing it.
 */
using Fennow.ContentBuilder.Checks;
using Fennow.Game.Core;

namespace Fennow.ContentBuilder.Tests.Checks;

/// <summary>Each case makes one slip in the game's own lessons.</summary>
public sealed class TutorialCheckTests
{
    [Theory]
    [InlineData("lessons/match/Turn1", "'Lessons/move'", "'Lesons/move'", "There is no text \"Lesons/move\".")]
    [InlineData("lessons/match/Turn1", "'Hud_Summon_0'", "'Hud_Summon_9'", "Hud_Summon_0")]
    [InlineData("lessons/match/Turn1", "'Hud_Summon_0'", "'MainMenu_Shop'", "HudScreen has no anchor MainMenu_Shop.")]
    [InlineData("lessons/match/Turn1", "'preciseTile': 39", "'preciseTile': 84", "has no tile 84.")]
    [InlineData("lessons/match/Turn2", "'SunBolt01'", "'SunBlot01'", "There is no spell \"SunBlot01\".")]
    [InlineData("lessons/menu/UnlockChest", "'MainHubScreen'", "'MainHub'", "MainHubScreen")]
    [InlineData("lessons/menu/UnlockChest", "'step': 'OpenChest'", "'step': 'UnlockChest'", "do not move the step on from UnlockChest.")]
    [InlineData("lessons/match/FreePlay", "'ReleaseEventWaiter'", "'CleanUp'", "hold an event and do not release it.")]
    [InlineData("Steps", "menu/UpgradeCard'", "menu/Clan'", "There is no file \"tutorial/lessons/menu/Clan\".")]
    public void A_slip_is_told(string file, string before, string after, string told)
    {
        var content = new EditedContent($"{TutorialCheck.Folder}{file}.json", before, after);
        // The edited content goes in twice, opened as a platform and as plain files, so that both
        // hold the slip. The definitions are the unedited ones, which is enough because the rows
        // change only tutorial files.
        var check = new TutorialCheck(ContentCheck.Open(content, Installation.BuiltContent), content, EditedContent.Definitions);

        Assert.Contains(told, string.Join('\n', check.Run()));
    }
}
