/*
 * Checks how changes to the player's presets reach the services: when a save is sent, what waits
 * for a save under way, and what happens to changes whose save has failed. The tests change the
 * preset module, let the game run so that requests can go out, and then read the stored presets or
 * the list of requests at the proxy. Where saving is made to fail, the proxy answers with an error
 * until Mend is called, and a later save has to carry what was lost.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Protocol.Identifiers;
using static Fennow.Game.Tests.Meta.PlayerModules;

namespace Fennow.Game.Tests.Meta.Collection;

public sealed class PresetTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Choosing_a_preset_is_not_a_change_and_lasts()
    {
        Presets.SelectPreset(1);

        // An unforced save gives back null when there is nothing to send, so the result must not
        // be awaited here. The forced one sends the presets all the same.
        Assert.Null(Presets.SavePresets(forced: false));
        game.Await(Presets.SavePresets(forced: true));
        Assert.Single(game.Proxy.Requests, request => request.StartsWith("PUT") && request.EndsWith("/presets"));
        // After the restart the choice can come only from what was stored.
        game.Restart();
        Assert.Equal(1, Presets.CurrentPreset);
    }

    [Fact]
    public void Changes_made_while_a_save_is_under_way_wait_for_it_and_go_together()
    {
        // Requests up to here are skipped in the comparison below.
        var before = game.Proxy.Requests.Count;
        Presets.UpdateHirelings(1, Cards[RukGolem]);
        Presets.SelectPreset(2);
        Presets.UpdateHirelings(0, Cards[RukGolem]);
        Presets.SelectPreset(1);
        // Four changes and a forced save follow one another without the game running in between.
        // They come to three requests, because what is changed during the first save is gathered
        // for the next.
        var saving = Presets.SavePresets(forced: true);

        game.Await(saving);

        Assert.Equal(
            ["PUT /account/api/presets", "POST /account/api/presets/2/select", "PUT /account/api/presets"],
            game.Proxy.Requests.Skip(before).Where(request => request.Contains("/presets")));
        // 503 is the card number of RukGolem. Slot 1 is stored as hireling2 and slot 0 as
        // hireling1, and each change has to land in the preset that was current when it was made.
        Assert.Equal((503, 503), (game.Stored.Presets[0].hireling2?.cardId, game.Stored.Presets[2].hireling1?.cardId));
        game.AssertInStep();
    }

    [Fact]
    public void Each_preset_keeps_its_own_hero_skins_cards_and_abilities()
    {
        game.Give(player =>
        {
            player.Heroes.Add(2);
            player.Skins.AddRange([3, 4, 11, 12]);
            // The order of the learned skills matters: the first two are the ones equipped by
            // default, 7 and 2 for the first hero and 1 and 2 for the second.
            player.Abilities = [new() { heroId = 1, learnedSkills = [7, 2, 3, 5] }, new() { heroId = 2, learnedSkills = [1, 2] }];
        });
        // The list counts from 0 while the stored orders do not: entries 2 and 4 are the abilities
        // with orders 3 and 5.
        var abilities = GameEngine.Module<IDatabasesModule>().Abilities.GetAbilitiesforHero(Heroes.HeroIdToEntityDefinition(Rodezuzu));
        var announced = 0;
        PresetModule.changePreset.AddListener(() => announced++);
        Action[] changes =
        [
            () => Presets.UpdateSkin(EClockCycle.Day, new SkinId("rodezuzufae")),
            () => Presets.UpdateSkin(EClockCycle.Night, new SkinId("rodezuzuvoodoo")),
            () => Presets.UpdateActiveAbility(abilities[2].Ability),
            () => Presets.UpdatePassiveAbility(abilities[4].Ability),
            () => Presets.UpdateHirelings(1, Cards[RukGolem]),
            () => Presets.SelectPreset(2),
            () => Presets.CurrentHero = Heroes.Heroes[Vorira],
            () => Presets.SelectPreset(0),
        ];

        foreach (var change in changes)
        {
            change();
            // Gives the save time to arrive, as the check on the next line compares with the
            // services after each single change.
            game.Run();
            game.AssertInStep();
        }

        // Each of the eight changes is announced once, the two mere selections included.
        Assert.Equal(changes.Length, announced);
        // A row reads hero, day skin, night skin, abilities and second hireling. The first preset
        // has all five changes, the second is untouched, and the third has Vorira with her own
        // skins and default abilities.
        Assert.Equal(
            ["1 11 12 3,5 503", "1 1 2 7,2 501", "2 3 4 1,2 501"],
            game.Stored.Presets.Select(preset =>
                $"{preset.heroId} {preset.daySkinId} {preset.nightSkinId} {string.Join(',', preset.selectedSkills)} {preset.hireling2?.cardId}"));
    }

    [Fact]
    public void A_hero_who_is_chosen_has_the_default_abilities_and_the_skins_that_the_menus_show_but_not_those_of_another_player()
    {
        game.Give(player =>
        {
            player.Heroes.Add(2);
            player.Skins.AddRange([3, 4, 11]);
            player.Abilities = [new() { heroId = 1, learnedSkills = [7, 2, 3] }, new() { heroId = 2, learnedSkills = [1, 2] }];
        });
        // Skin and ability are both changed before the hero is, to see which of the two outlasts a
        // change of hero.
        Presets.UpdateSkin(EClockCycle.Day, new SkinId("rodezuzufae"));
        Presets.UpdateActiveAbility(GameEngine.Module<IDatabasesModule>().Abilities.GetAbilitiesforHero(Heroes.HeroIdToEntityDefinition(Rodezuzu))[2].Ability);

        Assert.Equal("2 3 4 1,2", Choose(Vorira));
        // Back at Rodezuzu the day skin 11 is still there, but the abilities are 7 and 2 again and
        // not the chosen 3.
        Assert.Equal("1 11 2 7,2", Choose(Rodezuzu));
        Assert.Equal(new SkinId("rodezuzufae"), Presets.CurrentHero.HeroDefinition.CurrentEquippedDaySkin);

        Choose(Vorira);
        // Skin 11 is taken away while Vorira is chosen. Choosing Rodezuzu must then fall back on
        // skin 1 and not equip one that the player does not own.
        game.Give(static player => player.Skins.Remove(11));
        Assert.Equal("1 1 2 7,2", Choose(Rodezuzu));

        // Chooses a hero, waits for the save and gives the first stored preset as text: hero, day
        // skin, night skin, abilities.
        string Choose(HeroId hero)
        {
            Presets.CurrentHero = Heroes.Heroes[hero];
            game.Run(0.5);
            game.AssertInStep();
            var preset = game.Stored.Presets[0];
            return $"{preset.heroId} {preset.daySkinId} {preset.nightSkinId} {string.Join(',', preset.selectedSkills)}";
        }
    }

    [Fact]
    public void A_failure_is_shown_and_the_change_goes_with_the_next_save()
    {
        game.ExpectsErrors = true;
        game.Proxy.Answer("/presets", 500);

        // The swap itself stays in the game although its save fails, and the failed selection
        // further down has a prompt of its own. Neither is sent again until the next change after
        // Mend.
        game.Swap(FireBall, by: ChainLightning);
        game.RunUntil(() => game.Shows("Screens/PopupPrompt/TitleSavePresetError"));
        game.Click("Screens/PopupPrompt/ButtonSavePresetError");
        Presets.SelectPreset(1);
        game.RunUntil(() => game.Shows("Screens/PopupPrompt/TitleSelectPresetError"));
        game.Proxy.Mend();
        game.Swap(SunBolt, by: ChainLightning);
        game.Run();

        // Cards 2 and 1 open each deck at first. The first preset has 4 in place of 1 from the
        // failed save, the second has 4 in place of 2 from the later one, and the third is as
        // before.
        Assert.Equal([(2, 4), (4, 1), (2, 1)], game.Stored.Presets.Select(preset => (preset.cards[0].cardId, preset.cards[1].cardId)));
        Assert.Equal(1, game.Stored.Presets.Single(preset => preset.selected).presetIndex);
    }

    [Fact]
    public void What_was_lost_on_the_way_reaches_the_services_before_a_match()
    {
        game.ExpectsErrors = true;
        game.Proxy.Answer("/presets", 500);
        Presets.UpdateHirelings(1, Cards[RukGolem]);
        Presets.SelectPreset(2);
        Presets.UpdateHirelings(0, Cards[RukGolem]);
        game.Run(1);
        // Makes sure that the change was really lost on the way, as the rest would otherwise prove
        // nothing.
        Assert.NotEqual(503, game.Stored.Presets[0].hireling2?.cardId);

        game.Proxy.Mend();
        // No further change is made after Mend, so SaveForMatch alone has to bring both hirelings
        // and the selection to the services.
        game.Await(Presets.SaveForMatch());

        Assert.Equal((503, 503), (game.Stored.Presets[0].hireling2?.cardId, game.Stored.Presets[2].hireling1?.cardId));
        game.AssertInStep();
        Assert.Equal(2, game.Stored.Presets.Single(preset => preset.selected).presetIndex);
    }
}
