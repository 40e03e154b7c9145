/*
 * Defines the facts about matches that are reported, from start to result, forfeit or break-off,
 * and about what the player used in them. A class only picks a name and key-value pairs for the
 * AnalyticEvent constructor, which later turns the values into text. The start event also reads
 * the current preset, level and campaign stage from the modules while it is constructed, so it
 * must be created while these still describe the match that begins.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Flow;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Meta.Progression.Campaign;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Services.Analytics.Events;

/// <summary>A match begins that is no training battle.</summary>
public sealed class AnalyticGameStartEvent(string heroName, int tier, EBattleType battleType) : AnalyticEvent(
    "Game_Start",
    [
        ("Tier", tier),
        ("HeroPlayed", heroName),
        ("BattleType", battleType),
        ("UserLevel", CurrentLevel),
        ("Day_Skin", NameOf(Preset.CurrentHero.HeroDefinition.CurrentEquippedDaySkin)),
        ("Night_Skin", NameOf(Preset.CurrentHero.HeroDefinition.CurrentEquippedNightSkin)),
        ("Active_Ability", Preset.CurrentActiveAbility().AbilityName),
        ("Passive_Ability", Preset.CurrentPassiveAbility().AbilityName),
        .. Numbered("Equipped_Spell+", Preset.CurrentDeck.CardIds.Select(static id => GameEngine.Module<ICardModule>()[id])),
        .. Numbered("Equipped_Hireling+", Preset.CurrentHirelings),
        StageOf(battleType),
    ])
{
    /// <summary>
    /// Static, like the helpers below, because arguments to a base constructor cannot use the
    /// instance.
    /// </summary>
    private static IPresetModule Preset => GameEngine.Module<IPresetModule>();

    /// <summary>
    /// Shared by the start and end events, so that both report the stage alike. It is empty outside
    /// the campaign and also when no stage is current, as null is interpolated to an empty text.
    /// </summary>
    internal static (string, object) StageOf(EBattleType battleType) =>
        ("Stage", battleType == EBattleType.Campaign ? $"{GameEngine.Module<ICampaignModule>().CurrentCampaignStage?.stageId}" : "");

    private static string NameOf(SkinId skin) => GameEngine.Module<IDatabasesModule>().Skins[skin].SkinName;

    /// <summary>
    /// Counts from one: the prefix "Equipped_Spell+" gives "Equipped_Spell+1", then
    /// "Equipped_Spell+2". The number keeps the keys distinct even if a card occurs twice, and
    /// Arguments needs that, since ToDictionary throws on a repeated key.
    /// </summary>
    private static IEnumerable<(string, object)> Numbered(string prefix, IEnumerable<CardDefinition> cards) =>
        cards.Select((card, index) => (prefix + (index + 1), (object)card.CardName));
}

/// <summary>The result of a match that is no training battle has come.</summary>
public sealed class AnalyticGameEndEvent(
    bool isWin, string heroName, int tier, int turns, int sunGemCollected, int moonGemCollected, int coinsCollected, int level, EBattleType battleType)
    : AnalyticEvent(
        isWin ? "Game_Win" : "Game_Lost",
        ("Tier", tier),
        ("HeroPlayed", heroName),
        ("Turns", turns),
        ("SunpopFragmentCollected", sunGemCollected),
        ("VivariradFragmentCollected", moonGemCollected),
        ("CoinsCollected", coinsCollected),
        ("UserLevel", level),
        ("BattleType", battleType),
        AnalyticGameStartEvent.StageOf(battleType));

/// <summary>A match broke off.</summary>
public sealed class AnalyticGameFailToCompleteEvent(string heroName, AnalyticGameFailToCompleteEvent.EFailReason reason)
    : AnalyticEvent("Game_Fail_to_Complete", ("HeroPlayed", heroName), ("Reason", reason))
{
    /// <summary>
    /// The member's name is what reaches the report, because the value is converted to text;
    /// renaming a member changes the reported data.
    /// </summary>
    public enum EFailReason
    {
        Unknown,
        ConnectionLost,
        Canceled,
        Timeout,
    }
}

/// <summary>A match ended by forfeit.</summary>
public sealed class AnalyticForfeitEvent() : AnalyticEvent("Game_Forfeit");

/// <summary>The player showed an emote.</summary>
public sealed class AnalyticEmojiEvent(EmoteId emote) : AnalyticEvent("InGame_Emojis_Used", ("Emojis_Name", emote));

/// <summary>The player chose the hero's ability.</summary>
public sealed class AnalyticHeroAbilityCastEvent(SpellId spellId) : AnalyticEvent("Ability_Used", ("Ability_Name", spellId));

/// <summary>The player played a card.</summary>
public sealed class AnalyticSpellCastEvent(string cardName, int tier, int level, bool isHirelingCard) : AnalyticEvent(
    isHirelingCard ? "Hireling_Summonned" : "Spell_Used", ("Spell_Name", cardName), ("Spell_Tier", tier), ("Spell_Level", level));
