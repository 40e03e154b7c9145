/*
 * Checks the mapping between backend numbers, names and the identifiers used in a match. The table
 * tests send each row of heroes, skins, banners and abilities through the lookups, so a new row is
 * checked too. Cards are tested by samples, because their identifiers are put together from family
 * and level.
 */
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Protocol.Tests.Identifiers;

public class IdMappingTests
{
    [Fact]
    public void Every_row_is_found_by_both_its_names()
    {
        Assert.All(IdMappingTables.Heroes, hero =>
        {
            Assert.Equal(hero.EntityDefinition, IdMapping.EnityDefinitionIdByHeroId(hero.BackendId));
            // The way back goes from the definition over the hero id to the backend id, so this
            // one line checks two lookups.
            Assert.Equal(hero.BackendId, IdMapping.BackendHeroId(IdMapping.HeroIdByEnityDefinitionId(hero.EntityDefinition)));
        });
        Assert.All(IdMappingTables.Skins, skin =>
        {
            Assert.Equal(skin.Id, IdMapping.GetSkinIdByBackendSkinId(skin.BackendId));
            Assert.Equal(skin.BackendId, IdMapping.GetBackendSkinIdBySkinId(skin.Id));
        });
        // The banner id is rebuilt from its bare integer, so the way back must work without the
        // name.
        Assert.All(IdMappingTables.GuildBanners, banner =>
            Assert.Equal(banner.BackendId, IdMapping.GetBackendGuildBannerId(new(IdMapping.GetGuildBannerId(banner.BackendId).Id))));
        Assert.All(IdMappingTables.Abilities, ability =>
            Assert.Equal(ability.Id, IdMapping.GetHeroAbility(ability.EntityDefinition, ability.BackendId)));
        Assert.Equal("BOOTS_OF_SPEED", IdMapping.GetBackendCollectible(ECollectableType.Boots));
    }

    [Theory]
    [InlineData(1, "FireBall", 12)]
    [InlineData(59, "LightShiftFlip", 6)]
    [InlineData(500, "MadGnome", 15)]
    [InlineData(511, "PolarRuk", 12)]
    public void A_card_exists_up_to_the_last_level_of_its_rarity(int family, string name, int lastLevel)
    {
        // The level is appended with two digits, so family 1 at level 12 gives FireBall12.
        // GetSpellId also returns an id for level 0 or 13 without throwing; only ExistsSpellId
        // tells whether there is such a card.
        var last = IdMapping.GetSpellId(family, lastLevel);

        Assert.Equal($"{name}{lastLevel:00}", last.Name);
        Assert.Equal(family, IdMapping.GetBackendFromSpellId(last));
        Assert.Equal(name, IdMapping.GetSpellGroupIdName(IdMapping.GetSpellGroupIdFromSpellId(last)));
        Assert.True(IdMapping.ExistsSpellId(IdMapping.GetSpellId(family, 1)));
        Assert.False(IdMapping.ExistsSpellId(IdMapping.GetSpellId(family, lastLevel + 1)));
        Assert.False(IdMapping.ExistsSpellId(IdMapping.GetSpellId(family, 0)));
    }

    [Fact]
    public void Unknown_numbers_fail_and_an_unknown_card_has_no_family()
    {
        // Invalid is a regular answer for ability 12 of this hero, whereas the unknown number 13
        // throws.
        Assert.Equal(AbilityId.Invalid, IdMapping.GetHeroAbility(new("VoriraDefinition"), 12));
        Assert.Throws<KeyNotFoundException>(() => IdMapping.GetHeroAbility(new("VoriraDefinition"), 13));
        Assert.Throws<KeyNotFoundException>(() => IdMapping.EnityDefinitionIdByHeroId(7));
        Assert.Throws<KeyNotFoundException>(() => IdMapping.GetBackendCollectible(ECollectableType.Gem));
        // FireBall ends at level 12, so this name belongs to no card. The answer is Invalid and
        // not an exception.
        Assert.Equal(SpellGroupId.Invalid, IdMapping.GetSpellGroupIdFromSpellId(new("FireBall13")));
    }
}
