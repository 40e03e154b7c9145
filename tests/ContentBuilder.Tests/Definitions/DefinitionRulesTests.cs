/*
 * Edits one of the game's definition files in memory and expects DefinitionRules to refuse the
 * result. The first test compares the whole finding with its place, the second looks for a piece
 * of the problem among the findings, and the third takes away the opponents of the first tier. All
 * three pass through Check, which reads a new DefinitionSet from the edited content; the shared
 * unedited set would not hold the slip.
 */
using Fennow.ContentBuilder.Definitions;
using Fennow.ContentBuilder.Definitions.Rules;
using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Tests.Definitions;

/// <summary>Each case makes one slip in the game's own definitions.</summary>
public class DefinitionRulesTests
{
    [Theory]
    [InlineData("cards", "'statusId': 'SlowStatus'", "'statusId': 'SlowStatsu'",
        "Snowstorm.spellEffects[1].statusId: There is no status 'SlowStatsu'. Define it, or write 'SlowStatus'.")]
    [InlineData("cards", "'castPattern'", "'castPatern'", "FireBall.castPatern: SpellDefinition has no such field. Write 'castPattern'.")]
    [InlineData("cards", "'SunBolt': {", "'FireBall': {", "FireBall: 'FireBall' already stands in line 4. Rename or remove one of them.")]
    [InlineData("cards", "'like': 'AtArea'", "'like': 'AtAera'", "FireBall.like: There is no template 'AtAera'. Write 'AtArea'.")]
    [InlineData("cards", "'damage': '", "'damage': '1000 +1/level', 'effectTarget': 'Target' }, { 'like': 'Damage', 'damage': '",
        "FireBall.spellEffects[0].damage: 1000 is out of range. Keep it from 0 to 400 at every level.")]
    [InlineData("maps", "L 1 . . g", "L 1 . . q", "SunnyMeadow.picture[3]: No piece has the mark q. Write one of L R # T W I h m t b g.")]
    public void A_slip_is_told_once_with_its_place_and_what_to_do(string file, string before, string after, string told)
    {
        var content = Edit(file, before, after);

        // A second finding would fail the row, so a slip must not set off others in definitions
        // that depend on it.
        var finding = Assert.Single(Check(content));

        // The expected line is where the edit begins, so the replaced text of a row has to start
        // in the line that the finding names.
        Assert.Equal($"definitions/{file}.json:{content.Line}: {EditedContent.Quoted(told)}", finding.ToString());
    }

    /// <summary>
    /// Several rows change a number by its first characters. A 9 in front of HitPoints turns 100
    /// into 9100, for example. A modifierValue of 1.2 that becomes 0.2 no longer holds the whole
    /// factor, and one of -0.2 that becomes 0.2 no longer lowers anything. Growth such as
    /// +0.6/level is less than one point, so two levels can come to the same figure and the upgrade
    /// changes nothing. The BurnStatus row closes a ring: the status casts BurnTick, which gives
    /// the status again. The empty BurnTick in attacks clashes with an id used elsewhere.
    /// </summary>
    [Theory]
    [InlineData("cards", "'aoePattern': 'Square1',", "", "needs an area")]
    [InlineData("cards", "'aoePattern': 'Range2', 'additionalTargets'", "'additionalTargets'", "needs an area")]
    [InlineData("cards", "'like': 'AtArea',", "'like': 'AtArea', 'targetingMethod': 1,", "cannot be read as ETargetingMode")]
    [InlineData("attacks", "'BasicMelee': {", "'BurnTick': {}, 'BasicMelee': {", "has the same id as")]
    [InlineData("cards", "'look': 'lob.fire'", "'look': 'lop.fire'", "no look")]
    [InlineData("cards", "'FireBall': {", "'FireBall' {", "cannot be read")]
    [InlineData("cards", "'FireBall': {", "'FireWall': {", "no number at the backend")]
    [InlineData("cards", "{ 'kind': 'SwapEntitiesPositionEffectData' }", "{ 'kind': 'LeapToTileEffectData' }", "does nothing")]
    [InlineData("cards", "{ 'kind': 'SwapEntitiesPositionEffectData' }", "{ 'kind': 'CastSecondarySpellEffectData', 'spellId': 'SunBolt01' }", "cannot aim SunBolt01")]
    [InlineData("templates/aiming", "'CanSummonMinion'", "'Empty'", "where it cannot stand")]
    [InlineData("templates/pieces", "'spell': '@Summons'", "'spell': { 'like': 'Summons', 'spellEffects': [] }", "must summon them")]
    [InlineData("heroes", "'HitPoints': '", "'HitPoints': '9", "is out of range")]
    [InlineData("templates/pieces", "'SpellDamageMultiplier': 100, 'GuardRange': 0", "'GuardRange': 0", "counted in percent")]
    [InlineData("templates/pieces", "'Blocker': { 'like': 'Piece'", "'Blocker': { 'like': 'Blocker'", "is like itself")]
    [InlineData("templates/targets", "[{ 'validationType': 'Alignement', 'side': 'Enemy' }]", "[]", "accepts nobody")]
    [InlineData("templates/looks", "'useSpeed': true", "'useSpeed': false", "no flight time")]
    [InlineData("templates/looks", "'vfxArguments': { 'playOnce': true }", "'waitMode': 'WaitEnding'", "never ends")]
    [InlineData("looks", "'target': [", "'target': ['@UntilHit'], 'tiles': [", "no such field")]
    [InlineData("heroes", "'BasicFireBolt'", "'SunBolt01'", "no basic attack")]
    [InlineData("heroes", "'daySkin': 'rodezuzuday'", "'daySkin': 'rodezuzunight'", "cannot take this daySkin")]
    [InlineData("heroes", "'deck': [", "'deck': ['Nymph', ", "cannot take this deck")]
    [InlineData("opponents", "'deck': [", "'deck': ['Nymph', ", "cannot take this deck")]
    [InlineData("opponents", "'GasGrenade'", "'WingedStrike'", "cannot take this abilities")]
    [InlineData("abilities", "'GasGrenade': {", "'GasGrenade': { 'isAvailable': false, ", "cannot take this abilities")]
    [InlineData("opponents", "'hero': 'Veredaro", "'hero': 'Verdaro", "no hero")]
    [InlineData("opponents", "'WhiteBeaver', 'PlushDoll'", "'WhiteBeaver', 'SherpaBee'", "before tier 3")]
    [InlineData("services", "'opponent': 'GentleSkunk'", "'opponent': 'GentleSkunks'", "no opponent")]
    [InlineData("traps", "'levels': 12", "'levels': 9", "fewer levels")]
    [InlineData("cards", "+3.12/level", "+0.6/level", "Level 3 costs gold and changes nothing")]
    [InlineData("traps", "+3.56/level", "+0.56/level", "changes nothing")]
    [InlineData("statuses", "'16 +1/level'", "16", "changes nothing")]
    [InlineData("hirelings", "'88 +4.47/level', 'AttackDamage': '28 +1.42/level'", "'88 +0.47/level', 'AttackDamage': '28 +0.42/level'", "changes nothing")]
    [InlineData("status-spells", "'spellEffects': [", "'spellEffects': [{ 'like': 'Status', 'statusId': 'BurnStatus' }, ", "BurnStatus > BurnTick > BurnStatus")]
    [InlineData("statuses", "'titleType': 'Info',", "'stackable': true,", "of one group stack")]
    [InlineData("statuses", "'modifierValue': 1.", "'modifierValue': 0.", "holds the whole factor")]
    [InlineData("statuses", "'modifierValue': -0.", "'modifierValue': 0.", "does not lower")]
    [InlineData("statuses", "['LastBreathCast', 'LastBreathCast']", "['LastBreathCast']", "two hirelings")]
    [InlineData("statuses", "'NoAttack'", "'NoTrapSpell'", "Nothing in a match asks")]
    [InlineData("skins", "'voriralava': '@NightSkin',", "", "no definition")]
    [InlineData("services", "'nightSkin': 'rodezuzuvoodoo'", "'daySkin': 'rodezuzuvoodoo'", "cannot wear")]
    [InlineData("tiers", "'id': 2", "'id': 1", "given twice")]
    [InlineData("maps", "L 1 . . g", "L . . . g", "one portal and one start")]
    public void A_definition_that_a_match_could_not_play_is_refused(string file, string before, string after, string problem)
    {
        var findings = Check(Edit(file, before, after));

        // One finding with this text is enough. Others may come with it, as a slip in a template
        // can reach the definitions that are like it. The comparison minds upper and lower case.
        Assert.Contains(findings, finding => finding.Problem.Contains(problem, StringComparison.Ordinal));
    }

    [Fact]
    public void Somebody_is_met_in_the_first_tier()
    {
        // A single opponent left in tier 1 would satisfy the rule, so every occurrence has to
        // change. The comma belongs to the replaced text and keeps a tier such as 10 from
        // matching.
        var finding = Assert.Single(Check(new("definitions/opponents.json", "'tier': 1,", "'tier': 2,", isEverywhere: true)));

        Assert.Equal("definitions/opponents.json:1: tier: Nobody is met in ranked matches of tier 1. Give an opponent the \"tier\" 1.", finding.ToString());
    }

    /// <summary>
    /// Rows give only the name below definitions/, which may hold a folder, as in templates/pieces.
    /// </summary>
    private static EditedContent Edit(string file, string before, string after) => new($"definitions/{file}.json", before, after);

    private static IReadOnlyList<Finding> Check(EditedContent content) => DefinitionRules.Check(DefinitionSet.Read(content));
}
