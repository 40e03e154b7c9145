/*
 * Turns steps of a player's progress into events: levels, quests, campaign moves, cards gained or
 * upgraded, chests opened. Each class passes an event name and its name-value pairs to the
 * AnalyticEvent constructor and does nothing more; whoever creates one hands it to
 * IAnalyticsModule.TrackEvent. Where one class stands for several events, a conditional or a
 * NameOf method picks the name. NameOf has to be static, because it runs while the base
 * constructor's arguments are evaluated, before the instance can be used.
 */
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Services.Analytics.Events;

/// <summary>The player reached a level.</summary>
public sealed class AnalyticLevelUpEvent(int level) : AnalyticEvent("Level_Up", ("User_Level", level));

/// <summary>The reward of a quest was claimed.</summary>
public sealed class AnalyticClaimQuestEvent(string questName) : AnalyticEvent("Claim_Quest", ("Quest", questName));

/// <summary>The battle of a campaign stage was chosen.</summary>
public sealed class AnalyticCampaignBattleEvent(string stage) : AnalyticEvent("Campaign_Battle_Start", ("Stage", stage));

/// <summary>The campaign map turned to another chapter.</summary>
public sealed class AnalyticCampaignChangeChapterEvent(int currentChapter, int changeToChapter)
    : AnalyticEvent("Campaign_Map_Change_Chapter", ("CurrentChapter", currentChapter), ("ChangeToChapter", changeToChapter));

/// <summary>A card or an ability was gained or equipped.</summary>
public sealed class AnalyticDeckEventEvent(AnalyticDeckEventEvent.EDeckEvent deckEvent, string spellName)
    : AnalyticEvent(NameOf(deckEvent), ("Spell_Name", spellName), Tier, UserLevel)
{
    /// <summary>
    /// The value decides the event's name alone; the pairs sent with it are the same for all six. A
    /// new member needs an arm in NameOf too, or creating its event throws.
    /// </summary>
    public enum EDeckEvent
    {
        AbilityUnlock,
        AbilityEquip,
        HirelingFound,
        HirelingEquip,
        SpellFound,
        SpellEquip,
    }

    /// <summary>
    /// A value outside the enum, such as (EDeckEvent)6, throws here, so no event of a deck comes
    /// into being without a name.
    /// </summary>
    private static string NameOf(EDeckEvent deckEvent) => deckEvent switch
    {
        EDeckEvent.AbilityUnlock => "Deck_Ability_Unlocked",
        EDeckEvent.AbilityEquip => "Deck_Ability_Equiped",
        EDeckEvent.HirelingFound => "Deck_Hireling_Found",
        EDeckEvent.HirelingEquip => "Deck_Hireling_Equiped",
        EDeckEvent.SpellFound => "Deck_Spell_Found",
        EDeckEvent.SpellEquip => "Deck_Spell_Equiped",
        _ => throw new ArgumentOutOfRangeException(nameof(deckEvent), deckEvent, "No event of a deck"),
    };
}

/// <summary>A card was upgraded.</summary>
public sealed class AnalyticSpellUpgradeEvent(string cardName, int tier, int level, bool isHirelingCard) : AnalyticEvent(
    isHirelingCard ? "Hireling_Upgrade" : "Spell_Upgrade", ("Spell_Name", cardName), ("Spell_Tier", tier), ("Spell_Level", level));

/// <summary>A chest was opened; those of the daily rewards are not reported.</summary>
public sealed class AnalyticUnlockChestEvent(ChestSubtype rarity) : AnalyticEvent(NameOf(rarity), Tier, UserLevel)
{
    /// <summary>
    /// Unlike the deck's NameOf, this returns null for a subtype without an arm, and the null goes
    /// on to the base constructor as the name. Campaign chests are kept apart from the others: RARE
    /// gives "Reward_Rare_Chest_Unlocked", RARE_CAMPAIGN gives
    /// "Reward_Campaign_Rare_Chest_Unlocked".
    /// </summary>
    private static string? NameOf(ChestSubtype rarity) => rarity switch
    {
        ChestSubtype.COMMON => "Reward_Common_Chest_Unlocked",
        ChestSubtype.RARE => "Reward_Rare_Chest_Unlocked",
        ChestSubtype.DUZEVA => "Reward_Duzeva_Chest_Unlocked",
        ChestSubtype.VOVAVOV => "Reward_Vovavov_Chest_Unlocked",
        ChestSubtype.VIVARIRAD => "Reward_Vivarirads_Chest_Unlocked",
        ChestSubtype.ECLIPSE => "Reward_Eclipse_Chest_Unlocked",
        ChestSubtype.FREE => "Reward_Free_Chest_Unlocked",
        ChestSubtype.TUTORIAL => "Reward_Tutorial_Chest_Unlocked",
        ChestSubtype.CLAN => "Reward_Clan_Chest_Unlocked",
        ChestSubtype.COMMON_CAMPAIGN => "Reward_Campaign_Common_Chest_Unlocked",
        ChestSubtype.RARE_CAMPAIGN => "Reward_Campaign_Rare_Chest_Unlocked",
        ChestSubtype.DUZEVA_CAMPAIGN => "Reward_Campaign_Duzeva_Chest_Unlocked",
        _ => null,
    };
}
