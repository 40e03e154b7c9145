/*
 * Puts one wrong name, missing entry or value out of range at a time into AiCheck.File and expects
 * AiCheck.Run to tell it. A row holds the text to replace, its replacement and a piece of the
 * expected message, with single quotes for double ones in the two texts. EditedContent makes the
 * edit in memory, while the definitions come unedited from the set shared by the tests.
 */
using Fennow.ContentBuilder.Checks;

namespace Fennow.ContentBuilder.Tests.Checks;

/// <summary>Each case makes one slip in the bot's own configuration.</summary>
public sealed class AiCheckTests
{
    [Theory]
    [InlineData("'CastAbilityAiBehaviour'", "'CastAbilityBehaviour'", "There is no such kind.")]
    [InlineData("'Range1'", "'Rnage1'", "There is no pattern Rnage1.")]
    [InlineData("'Alignement'", "'Alinement'", "Alignement")]
    [InlineData("'EASY': { 'heroAi': 'HeroEasyAi', 'hirelingAi': 'HirelingEasyAi' },", "", "EASY has no sets.")]
    [InlineData("'tier': 'tier1'", "'tier': 'teir1'", "There is no tier teir1.")]
    [InlineData("'HeroHardAi'", "'HeroHradAi'", "There is no set HeroHradAi.")]
    [InlineData("['Hero', 'Hireling']", "[]", "HeroEasyAi: The focusOn of its AttackEnemyAiBehaviour is empty.")]
    [InlineData("'behaviours': [", "'behaviours': [{ 'kind': 'ProtectPortalAiBehaviour' },", "HeroEasyAi: The portal's protection comes before the attack")]
    [InlineData("'killHeroChance': 50", "'killHeroChance': 500", "is 500. Keep it from 0 to 100.")]
    [InlineData("'aiShortWaitTime': 0.25", "'aiShortWaitTime': 30", "30 is out of range.")]
    public void A_slip_is_told(string before, string after, string told)
    {
        var content = new EditedContent(AiCheck.File, before, after);

        // The findings are joined, so a row passes if its text stands in any of them.
        Assert.Contains(told, string.Join('\n', AiCheck.Run(content, EditedContent.Definitions)));
    }
}
