/*
 * Changes one name in the content so that it leads to a text, sound, effect, sprite, figure, land,
 * sequence or animation mark that does not exist, and expects AssetRules to tell it. EditedContent
 * supplies the change, ContentCheck.Open makes a platform of it, and the rules compare the
 * definitions with what that platform holds.
 */
using Fennow.ContentBuilder.Checks;
using Fennow.ContentBuilder.Definitions;
using Fennow.ContentBuilder.Definitions.Rules;
using Fennow.Game.Core;

namespace Fennow.ContentBuilder.Tests.Definitions;

public class AssetRulesTests
{
    /// <summary>
    /// A close misspelling is answered with the right name: FocusOnSpelCast brings up
    /// FocusOnSpellCast. KillHero is not close to a sequence that shows a cast, so its message only
    /// asks for another one. The Moth row adds a whole creature, because a missing voice cannot be
    /// made by changing a name. Indices count from 0 in the edited list.
    /// </summary>
    [Theory]
    [InlineData("texts/en/cards.json", "'SunBolt': { 'name'", "'SunBolt': { 'title'",
        "SunBolt: There is no text 'Cards/SunBolt/name'. Write it in texts/ in all four languages.")]
    [InlineData("definitions/looks.json", "'spell_heal'", "'spell_heel'",
        "heal.tile[0].soundId: There is no sound 'spell_heel'. Add it to a file in sound/, or write 'spell_heal'.")]
    [InlineData("definitions/looks.json", "'FX_Heal'", "'FX_Heel'",
        "heal.target[0].vfxId: There is no file 'effects/FX_Heel'. Add it, or write 'effects/FX_Heal'.")]
    [InlineData("definitions/tiers.json", "'id': 1,", "'id': 1, 'lowResIconId': 'tiers/teir1',",
        "tier1.lowResIconId: There is no sprite 'tiers/teir1'. Make it as art/README.md tells, or write 'tiers/tier1'.")]
    [InlineData("definitions/pieces.json", "'figures/SunGem'", "'figures/SunGen'",
        "Gem.objectPrefab: There is no file 'figures/SunGen'. Add it, or write 'figures/SunGem'.")]
    [InlineData("definitions/pieces.json", "'Rock': {",
        "'Moth': { 'kind': 'CharacterDefinition', 'objectPrefab': 'figures/Nymph', 'statsPackDayIds': ['NymphDay01'] }, 'Rock': {",
        "Moth: It has no voice. Add the creature Moth to sound/effects/voices.json.")]
    [InlineData("definitions/maps.json", "'MapFrost'", "'MapFrots'",
        "FrostPass.sceneId: There is no land 'MapFrots'. Add scenes/MapFrots.json, or write 'MapFrost'.")]
    [InlineData("definitions/abilities.json", "'look': 'leap'", "'look': 'leap', 'onCastSequence': 'FocusOnSpelCast'",
        "ShadowTraveler.spell.onCastSequence: No sequence 'FocusOnSpelCast' shows a cast. Add one to config/ScriptedSequenceConfig.json, or write 'FocusOnSpellCast'.")]
    [InlineData("definitions/abilities.json", "'look': 'leap'", "'look': 'leap', 'onCastSequence': 'KillHero'",
        "ShadowTraveler.spell.onCastSequence: No sequence 'KillHero' shows a cast. Add one to config/ScriptedSequenceConfig.json, or name another one.")]
    [InlineData("definitions/looks.json", "'@UntilHit'", "'@UntilCast'",
        "melee.caster[5]: BasicMeleeAttack of rodezuzuday has no mark 'cast'. Wait for another mark, or add this one to the clip.")]
    [InlineData("definitions/looks.json", "'@Aim', ", "",
        "bolt.caster[1]: The spell waits for a mark without having started an animation. Play one of the same unit before.")]
    public void What_a_definition_names_but_nobody_made_is_told(string file, string before, string after, string told)
    {
        var content = new EditedContent(file, before, after);
        // Platform and definitions must read the same edit, since the slip can lie on either side:
        // the changed card text comes in through the platform, a changed look through the
        // definitions.
        var platform = ContentCheck.Open(content, Installation.BuiltContent);

        var findings = new AssetRules(platform).Check(DefinitionSet.Read(content));

        // One slip must give exactly one finding. Only its end is compared, so a row need not
        // state the file and line in front.
        Assert.EndsWith(EditedContent.Quoted(told), Assert.Single(findings).ToString());
    }
}
