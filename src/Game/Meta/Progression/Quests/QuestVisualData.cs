using Fennow.Engine.Localisation;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Spells;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Quests;

/// <summary>What one slot of the quests screen shows.</summary>
/// <param name="RemainingTime">The seconds from now until the quest runs out, or until the next one comes.</param>
public sealed record QuestVisualData(EQuestState State, long RemainingTime)
{
    /// <summary>None in a slot that waits for its quest.</summary>
    public ActiveQuestDto? Quest { get; init; }

    public string TitleTerm { get; init; } = "";

    public Wording Description { get; init; } = static _ => "";

    public int CurrentProgress { get; init; }

    public int TotalProgress { get; init; }

    public int RewardCount { get; init; }

    public TextureId RewardTextureId { get; init; } = TextureId.Invalid;

    /// <summary>That of its kind.</summary>
    public TextureId QuestIconTextureId { get; init; } = TextureId.Invalid;

    /// <summary>The hero that it is about, if any.</summary>
    public TextureId PortraitTextureId { get; init; } = TextureId.Invalid;

    /// <summary>Nothing for a quest that the catalogue or the configuration does not know.</summary>
    public static QuestVisualData? Of(IQuestModule quests, ActiveQuestDto quest)
    {
        if (quests.GetQuestInfo(quest.questId) is not { } kind
            || quests.GetQuestReference(quest.questId) is not { } reference
            || quests.Config.GetQuestWithId(kind.type) is not { } definition)
        {
            return null;
        }

        var heroId = kind.ReferenceType == ReferenceType.HERO ? BackendNumbers.Hero(reference.referenceId) : HeroId.Invalid;
        var hero = GameEngine.Module<IHeroModule>().Heroes.GetValueOrDefault(heroId)?.HeroDefinition;
        var subjectTerm = hero?.HeroName ?? SubjectTermOf(kind, reference);
        var state = quests.IsReadyToClaim(quest) ? EQuestState.CompletedReadyToClaim : EQuestState.NotCompleted;
        return new QuestVisualData(state, quest.remainingTime - quests.GetElapsedTime())
        {
            Quest = quest,
            TitleTerm = definition.TitleLoc,
            Description = texts => definition.GetDescription(texts, [$"{reference.goal}", texts[subjectTerm]]),
            CurrentProgress = quest.progression,
            TotalProgress = reference.goal,
            RewardCount = reference.reward?.quantity ?? 0,
            RewardTextureId = RewardTextureOf(reference.reward, quests.Config),
            QuestIconTextureId = definition.Icon,
            PortraitTextureId = quests.Config.GetQuestPlayHeroIcon(heroId),
        };
    }

    private static string SubjectTermOf(DailyQuestDto kind, DailyQuestReferenceDto reference)
    {
        if (kind.ReferenceType != ReferenceType.SPELL_TYPE)
        {
            return reference.collectableType is { Length: > 0 } collectable ? $"General/CollectableType/{collectable}" : "";
        }

        // A host may think of a quest for a kind of spell that has no name here.
        var category = (EPowerCategory)reference.referenceId;
        var term = $"General/SpellType/{category}";
        if (GameEngine.Platform.Texts[term] != term)
        {
            return term;
        }

        GameEngine.Platform.Log.Error($"QuestScreenController : No localization exists for spellType: {category}\n");
        return "";
    }

    private static TextureId RewardTextureOf(QuestRewardDto? reward, QuestModuleConfig config) => reward?.Type switch
    {
        ERewardType.SOFT_CURRENCY => config.SoftCurrencyTextureId,
        ERewardType.HARD_CURRENCY => config.HardCurrencyTextureId,
        ERewardType.CHEST when Enum.TryParse<ChestSubtype>(reward.chestType, out var subtype)
            && GameEngine.Module<IChestModule>().ChestsData.TryGetValue(subtype, out var chest) => chest.MainTexture,
        _ => TextureId.Invalid,
    };
}

/// <summary>How a slot of the quests screen looks.</summary>
public enum EQuestState
{
    NotCompleted = 0,
    CompletedReadyToClaim = 1,
    CompletedClaimed = 2,
    WaitingForNextQuest = 3,
}
