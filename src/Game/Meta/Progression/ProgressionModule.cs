/*
 * Holds the player's level and experience as last fetched, and moves them forward locally when an
 * account delta comes in. UpdateInfoFromDelta first keeps the old numbers in the Previous
 * properties, so that a display can run from old to new until LevelPopupDisplayed levels them. A
 * fetch, whether at start, on request or after a change of account, replaces the whole DTO and
 * raises update.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Meta.Progression.Quests;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression;

/// <inheritdoc cref="IProgressionModule"/>
public sealed class ProgressionModule : BackendModule, IProgressionModule, IAccountRelativeModule
{
    /// <summary>Level or experience may have changed.</summary>
    public static readonly PerGameEvent<Action> update = new();

    /// <summary>A new level is to be announced.</summary>
    public static readonly PerGameEvent<Action> levelup = new();

    private UserProgressionDto userProgressionDto = new();

    public ProgressionModule() => AddDepedency<IAccountModule>();

    public override string Id => nameof(IProgressionModule);

    public int CurrentLevel
    {
        get => userProgressionDto.level;
        set => userProgressionDto.level = value;
    }

    public int CurrentXP
    {
        get => userProgressionDto.currentXp;
        set => userProgressionDto.currentXp = value;
    }

    /// <summary>
    /// What is missing is the chart's requirement less the experience held: 500 required and 420
    /// held gives 80. It is -1 when the chart has no entry for the level.
    /// </summary>
    public int XPBeforeNextLevel =>
        GameEngine.Module<IGameBalancingModule>().GetUserChartForLevel(CurrentLevel) is { } next ? next.xpRequired - CurrentXP : -1;

    public int PreviousLevel { get; private set; }

    public int PreviousXp { get; private set; }

    public int PreviousXpBeforeLevel { get; private set; }

    /// <summary>
    /// The old values must be copied before the deltas are added, as XPBeforeNextLevel is worked
    /// out from both level and experience. This raises no event: listeners hear of it through
    /// UpdateProgressionXp.
    /// </summary>
    public void UpdateInfoFromDelta(AccountDeltaDto delta)
    {
        (PreviousLevel, PreviousXp, PreviousXpBeforeLevel) = (CurrentLevel, CurrentXP, XPBeforeNextLevel);
        CurrentLevel += delta.levelDelta;
        CurrentXP += delta.xpDelta;

        // Only the services know how far this has brought such a quest.
        var quests = GameEngine.Module<IQuestModule>();
        // A quest missing from the catalogue gives null here and counts as no match.
        if (quests.ActiveQuests.Any(quest => quests.GetQuestInfo(quest.questId)?.Type == DailyQuestType.GAIN_XP))
        {
            quests.GetActiveQuest();
        }
    }

    public void UpdateProgressionXp() => update.Listeners?.Invoke();

    /// <summary>
    /// Reports CurrentLevel as it stands, so the delta has to be applied beforehand.
    /// </summary>
    public void LevelUp()
    {
        Analytics.TrackEvent(new AnalyticLevelUpEvent(CurrentLevel));
        levelup.Listeners?.Invoke();
    }

    public FrameTask GetProgression() => StartCoroutine(LoadProgression());

    public void LevelPopupDisplayed() => PreviousLevel = CurrentLevel;

    public FrameTask ReloadAccountData()
    {
        // Measured against the last user's numbers, this one's level would look like a gain.
        (PreviousLevel, PreviousXp, PreviousXpBeforeLevel) = (0, 0, 0);
        return GetProgression();
    }

    protected override IEnumerator Initialize_Internal() => LoadProgression();

    private IEnumerator LoadProgression() => Load(
        WebServiceURL.PlayerProgressionFullFormat.Fill(GameEngine.Module<IAccountModule>().UserId),
        answer =>
        {
            userProgressionDto = answer;
            update.Listeners?.Invoke();
        });
}
