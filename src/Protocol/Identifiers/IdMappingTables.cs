/*
 * Holds fixed rows as static lists, each filled once when the class is first used. Heroes and
 * skins carry a number written in the row, while ability slots, cards and banners get theirs from
 * the position, through AbilitiesOf, Cards and a counted range. The lists refer to each other by
 * plain text: the hero names in Abilities and Skins are those of Heroes, and the rarity names in
 * Spells are those of CardRarity. The compiler does not check these texts, so a renamed hero or
 * rarity has to be changed in each list that uses it.
 */
using Fennow.Protocol.Match;
using static Fennow.Protocol.Identifiers.IdMapping;

namespace Fennow.Protocol.Identifiers;

/// <summary>
/// The rows behind <see cref="IdMapping"/>. Their order gives abilities, cards and banners their backend numbers: add at
/// the end, never in between.
/// </summary>
public static class IdMappingTables
{
    /// <summary>The backend numbers of the spell cards are below this one.</summary>
    public const int FirstHireling = 500;

    /// <summary>
    /// Each hero takes this many rows, however many abilities are named, so the third hero's rows
    /// begin at index 24. Another value here moves the rows of each hero after the first.
    /// </summary>
    private const int AbilitySlots = 12;
    /// <summary>
    /// A higher count adds banners at the end and leaves the numbers of the present ones alone.
    /// </summary>
    private const int GuildBannerCount = 32;

    /// <summary>
    /// These rows tie an enum value to a text and hold no number, neither written out nor counted.
    /// </summary>
    public static IReadOnlyList<CollectibleDefinition> Collectibles { get; } =
    [
        new(ECollectableType.HealthPotion, "HEALTH_POTION"),
        new(ECollectableType.ManaPotion, "MANA_POTION"),
        new(ECollectableType.TimeTalisman, "TIME_TALISMAN"),
        new(ECollectableType.Boots, "BOOTS_OF_SPEED"),
        new(ECollectableType.SunGem, "SUN_GEM"),
        new(ECollectableType.MoonGem, "MOON_GEM"),
    ];

    /// <summary>Twelve slots a hero; a slot without an ability holds the invalid one.</summary>
    public static IReadOnlyList<AbilityDefinition> Abilities { get; } =
    [
        .. AbilitiesOf("RodezuzuDefinition",
            "VovAvovMending", "FireWielder", "BeamOfVovAvov", "ShadowTraveler", "OwlVision", "PelucheJuggernaut",
            "StingOfZIkverel", "VivarIradsBerserker", "NeedleWork", "FieryWand", "SunBall", "Sunburn"),
        .. AbilitiesOf("VoriraDefinition",
            "WingedStrike", "NoneShallPass", "FearTheHammer", "SonicHammer", "RukSolid", "WereBearRage",
            "HealOfZikverel", "PawsOfFury", "WindberRush", "FlightGoggles", "SightOfUnveil"),
        .. AbilitiesOf("VeredaroDefinition",
            "FlySkunkFly", "FoulHomerun", "PewPewPew", "PungentBlast", "GasGrenade", "ComingThru",
            "PiercingSmellOfHell", "NightRangers", "LastBreath", "SeekAndFumigate", "SmellsLikeTrouble", "Backdraft"),
        .. AbilitiesOf("DudiZodarDefinition",
            "WindsOfWhiteFangs", "Puppeteer", "IceColdCharms", "FrostsTouch", "FrostBittersDuzEva", "WindSpeed",
            "HitAndRun", "WraithOfTheWhiteFangs"),
        .. AbilitiesOf("ZoraDefinition",
            "HeadButt", "Ram", "HappySlayer", "AntiMagicRoar", "StunResistant", "ManaBite", "Hook", "Guardians",
            "Unyielding", "AggressiveStance"),
        .. AbilitiesOf("ZirovoviRirozDefinition",
            "WarCry", "BrainShockTrap", "HotShot", "WindberStorm", "LightningLeap", "LightAttunement",
            "LightningGuard", "Fearsome"),
    ];

    /// <summary>
    /// The number stands in the row, so it does not depend on the position. The order is still the
    /// same as that of the hero groups in Abilities: VeredaroDefinition is 3 here and has the third
    /// group there.
    /// </summary>
    public static IReadOnlyList<HeroDefinition> Heroes { get; } =
    [
        new(1, "RodezuzuDefinition"),
        new(2, "VoriraDefinition"),
        new(3, "VeredaroDefinition"),
        new(4, "DudiZodarDefinition"),
        new(5, "ZoraDefinition"),
        new(6, "ZirovoviRirozDefinition"),
    ];

    /// <summary>
    /// Numbers are written out and run from 1 to 28 in the order of the rows, not grouped by hero:
    /// 3, 4 and 9 all belong to VoriraDefinition. The skin's own text does not reliably show its
    /// hero, as "herkday" belongs to ZoraDefinition; only the last argument ties the two together.
    /// </summary>
    public static IReadOnlyList<SkinDefinition> Skins { get; } =
    [
        new(1, "rodezuzuday", "RodezuzuDefinition"),
        new(2, "rodezuzunight", "RodezuzuDefinition"),
        new(3, "voriraday", "VoriraDefinition"),
        new(4, "voriranight", "VoriraDefinition"),
        new(5, "pestipewday", "VeredaroDefinition"),
        new(6, "pestipewnight", "VeredaroDefinition"),
        new(7, "ladyfrostday", "DudiZodarDefinition"),
        new(8, "ladyfrostnight", "DudiZodarDefinition"),
        new(9, "machinomecha", "VoriraDefinition"),
        new(10, "voriralava", "VoriraDefinition"),
        new(11, "rodezuzufae", "RodezuzuDefinition"),
        new(12, "rodezuzuvoodoo", "RodezuzuDefinition"),
        new(13, "dragonslayerpestipew", "VeredaroDefinition"),
        new(14, "pijamapestipew", "VeredaroDefinition"),
        new(15, "ladyfrostrwfday", "DudiZodarDefinition"),
        new(16, "ladyfrostblackfrostnight", "DudiZodarDefinition"),
        new(17, "voriraaviator", "VoriraDefinition"),
        new(18, "rodezuzuhell", "RodezuzuDefinition"),
        new(19, "vorirawestler", "VoriraDefinition"),
        new(20, "herkday", "ZoraDefinition"),
        new(21, "herknight", "ZoraDefinition"),
        new(22, "voriraeaster", "VoriraDefinition"),
        new(23, "herkargonautsday", "ZoraDefinition"),
        new(24, "herkhellfirecatnight", "ZoraDefinition"),
        new(25, "veredaroSchoolDay", "VeredaroDefinition"),
        new(26, "iphiclesday", "ZirovoviRirozDefinition"),
        new(27, "iphiclesnight", "ZirovoviRirozDefinition"),
        new(28, "iphiclesmummyday", "ZirovoviRirozDefinition"),
    ];

    /// <summary>
    /// The rows of Spells use these four names as their rarity, spelled exactly like this.
    /// </summary>
    public static IReadOnlyList<CardRarityDefinition> CardRarity { get; } =
    [
        new("Common", 1, 15),
        new("Rare", 1, 12),
        new("Epic", 1, 9),
        new("Legendary", 1, 6),
    ];

    /// <summary>
    /// Two runs of numbers in one list. The first holds 59 cards, so FireBall is 1 and
    /// LightShiftFlip is 59; the second starts again at FirstHireling, so MadGnome is 500 and
    /// PolarRuk is 511. A new spell card goes at the end of the first run and gets 60, which moves
    /// no hireling. The first run has to stay below 500 entries, or its numbers would meet those of
    /// the hirelings.
    /// </summary>
    public static IReadOnlyList<SpellDefinition> Spells { get; } =
    [
        .. Cards(1,
            ("FireBall", "Rare"), ("SunBolt", "Common"), ("HealingTouch", "Common"), ("ChainLightning", "Common"),
            ("Snowstorm", "Common"), ("Amnesia", "Epic"), ("HealingAura", "Common"), ("AccelerateTime", "Rare"),
            ("FireTrap", "Rare"), ("DuzevaShove", "Rare"), ("LightningTrap", "Rare"), ("IceShardTrap", "Rare"),
            ("InTheDarkOfDay", "Common"), ("MidnightSun", "Common"), ("DuzevaLightning", "Common"),
            ("RimeKingsBite", "Common"), ("ClearTerrain", "Common"), ("AdrenalSurge", "Epic"),
            ("PullOfTheNewMoon", "Epic"), ("BackToTheFuture", "Rare"), ("DistantStun", "Common"),
            ("DragonFangTrap", "Common"), ("Shield", "Common"), ("TroopSwap", "Epic"), ("ProtectTheGate", "Epic"),
            ("PickItUp", "Epic"), ("BornReady", "Common"), ("Backlash", "Epic"), ("ConfusedStrike", "Epic"),
            ("Dizzy", "Epic"), ("FrostBitterSBreath", "Rare"), ("Kamikaze", "Legendary"), ("DuzevaEye", "Rare"),
            ("DeadlyGuard", "Rare"), ("StunningGuard", "Epic"), ("HeavyLegs", "Epic"), ("DuzevaalBlank", "Epic"),
            ("SunPopFireBall", "Rare"), ("VivarIradsFireBall", "Rare"), ("SunPopRimeKingsBite", "Rare"),
            ("VivarIradsRimeKingsBite", "Rare"), ("SunPopDuzevaLightning", "Rare"),
            ("VivarIradsDuzevaLightning", "Rare"), ("VovAvoVnowStorm", "Rare"), ("VivarIradsSnowStorm", "Rare"),
            ("SunPopChainLightning", "Rare"), ("VivarIradsChainLightning", "Rare"), ("LastingLightningTrap", "Epic"),
            ("SunPopLightningTrap", "Epic"), ("VivarIradsLightningTrap", "Epic"), ("LastingIceShardTrap", "Epic"),
            ("SunPopIceShardTrap", "Epic"), ("VivarIradsIceShardTrap", "Epic"), ("VivarIradsFireTrap", "Epic"),
            ("SunPopFireTrap", "Epic"), ("LastingFireTrap", "Epic"), ("VovAvoVunBolt", "Common"),
            ("VivarIradSunBolt", "Common"), ("LightShiftFlip", "Legendary")),
        .. Cards(FirstHireling,
            ("MadGnome", "Common"), ("PlushDoll", "Common"), ("SherpaBee", "Rare"), ("RukGolem", "Common"),
            ("SniperSkunk", "Rare"), ("SprayerSkunk", "Rare"), ("Nymph", "Epic"), ("Argonaut", "Legendary"),
            ("WhiteBeaver", "Common"), ("Snowman", "Rare"), ("SolsticeSnowman", "Epic"), ("PolarRuk", "Rare")),
    ];

    /// <summary>
    /// Numbers run from 1 to 32. The spread turns the query into a stored list, so the definitions
    /// are made once and not at each enumeration.
    /// </summary>
    public static IReadOnlyList<GuildBannerDefinition> GuildBanners { get; } =
        [.. Enumerable.Range(1, GuildBannerCount).Select(number => new GuildBannerDefinition(number))];

    /// <summary>
    /// Yields exactly twelve rows with slots 1 to 12. Past the last name ElementAtOrDefault gives
    /// null, which becomes the empty name: VoriraDefinition has eleven names, so its slot 12 is
    /// empty, and the next hero's rows still begin where they should. Names after the twelfth would
    /// not be read, so a hero can't have more.
    /// </summary>
    private static IEnumerable<AbilityDefinition> AbilitiesOf(string hero, params string[] names) =>
        Enumerable.Range(1, AbilitySlots).Select(slot =>
            new AbilityDefinition(new(names.ElementAtOrDefault(slot - 1) ?? ""), new(hero), slot));

    /// <summary>
    /// The index starts at 0, so the first card gets firstNumber itself and the third gets
    /// firstNumber + 2. The tuples hold the name first, but the definition takes the rarity first.
    /// </summary>
    private static IEnumerable<SpellDefinition> Cards(int firstNumber, params (string Name, string Rarity)[] cards) =>
        cards.Select((card, index) => new SpellDefinition(card.Rarity, card.Name, firstNumber + index));
}
