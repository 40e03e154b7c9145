/*
 * Reads the game's modules and writes what they hold into the given log, each list under a title
 * with its count. Populate and PopulateStatuses begin with Init, which checks for the concrete
 * module classes, so that the lookups and casts after it hold. The methods for the tutorial, its
 * save data and the screens do not ask Init, so their modules must already be there. Snapshots of
 * the statuses also stay in this object, for as long as it lives.
 */
using Fennow.Engine;
using Fennow.Game.Core.Collections;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Saving;
using Fennow.Game.Core.Texts;
using Fennow.Game.Core.Values;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Diagnostics.Cheats;
using Fennow.Game.Match;
using Fennow.Game.Match.Status;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Meta.Progression.Quests;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Diagnostics.Inspector;

/// <summary>Writes what the modules hold into the log, and reaches into the tutorial and the screen manager.</summary>
public sealed class InspectorCheat(Log log)
{
    /// <summary>
    /// Grows by one with each successful PopulateStatuses, and nothing here removes an entry.
    /// </summary>
    private readonly List<StatusList> snapshotStatuses = [];

    /// <summary>The statuses at each time that they were dumped.</summary>
    public IReadOnlyList<StatusList> SnapshotStatuses => snapshotStatuses;

    private static ITutorialModule Tutorial => GameEngine.Module<ITutorialModule>();

    private static ISaveHandle Saves => GameEngine.Module<ISaveModule>().GetGlobalSaveHandle();

    /// <summary>Whether all modules that it looks into are there. The first one that is not is told.</summary>
    public bool Init() =>
        Finds<InventoryModule>(GameEngine.FindModule<IInventoryModule>())
        && Finds<CardModule>(GameEngine.FindModule<ICardModule>())
        && Finds<DeckModule>(GameEngine.FindModule<IDeckModule>())
        && Finds<SoundModule>(GameEngine.FindModule<ISoundModule>())
        && Finds<GameBalancingModule>(GameEngine.FindModule<IGameBalancingModule>())
        && Finds<StatusModule>(GamePlayEngine.FindModule<IStatusModule>())
        && Finds<QuestModule>(GameEngine.FindModule<IQuestModule>())
        && Finds<SaveModule>(GameEngine.FindModule<ISaveModule>());

    public void Populate()
    {
        // Init asks for all its modules, the status module from GamePlayEngine among them, though
        // no list below reads that one. If one is missing, nothing is dumped, and the log has two
        // errors: the missing module's from Finds, and this one.
        if (!Init())
        {
            log.Error("Could not initialize InspectorCheat!");
            return;
        }

        PopulateAllCards();
        PopulateOwnedCards();
        PopulateDeck();
        PopulateSounds();
        PopulateTiers();
        PopulateQuests();
    }

    public void PopulateStatuses()
    {
        // Says nothing itself, since Finds has already logged which module is missing.
        if (!Init())
        {
            return;
        }

        var statuses = ((StatusModule)GamePlayEngine.Module<IStatusModule>()).All;
        // The count is read before the entry is added, so the labels run from "Snapshot 1" upwards
        // without gaps.
        snapshotStatuses.Add(new StatusList($"Snapshot {snapshotStatuses.Count + 1}", statuses));
        Dump($"StatusModule.Statuses: {statuses.Count}".White(), statuses.Select(static status => $"{status.Id} {status}").Print());

        // Grouped by owner, so the count in the next title is that of owners, not of statuses:
        // five statuses on two entities give 2.
        var owners = statuses.ToLookup(static status => status.Owner);
        var text = string.Concat(owners.Select(static own => $"\nEntityId: {own.Key}{string.Concat(own.Select(static status => $"\n\t{status}"))}"));
        log.Info($"StatusModule.EntityStatuses: {owners.Count}".White() + text + "\n");
    }

    public void RefreshGame()
    {
        GameEngine.Module<IInventoryModule>().ForceUpdate();
        Populate();
        // Written even when Populate gave up, because the tutorial module is not among those that
        // Init checks.
        log.Info($"Current tutorial step: {Tutorial.CurrentMainStep}\n");
    }

    public void SetTutorialStep(ETutorialMainStep skipTo)
    {
        CheatModule.SkipTo(skipTo);
        log.Info($"Skipped to tutorial step: {skipTo}\n");
    }

    /// <summary>The contextual tutorials that are saved as played; null without a file.</summary>
    public EContextualTutorial? ReadSaveData()
    {
        // Loading a missing file would write one.
        if (!Saves.FileExists(TutorialModule.TutorialSaveKey))
        {
            log.Warning($"There is no {TutorialModule.TutorialSaveKey} to read.");
            return null;
        }

        // The file keeps the played tutorials as one number with a bit for each, which is why it
        // can be logged as a number and returned as the enum.
        var flags = Saves.LoadTextFile<TutorialSaveData>(TutorialModule.TutorialSaveKey).contextualDisplayed;
        log.Info($"Read classData as: {Describe(flags)}classData: {flags}\n");
        return (EContextualTutorial)flags;
    }

    /// <summary>
    /// Goes through the module and not the file, and needs the tutorial module to be a
    /// TutorialModule, which Init does not check.
    /// </summary>
    public void SetSaveData(EContextualTutorial enumData)
    {
        ((TutorialModule)Tutorial).SetContextualStep(enumData);
        log.Info($"Set classData as: {Describe((int)enumData)}");
    }

    /// <summary>
    /// Screens are shown in the main layer, whichever screen is asked for.
    /// </summary>
    public static void ShowScreen(EScreen screen) => GameEngine.Module<IUIModule>().ShowView(screen, EViewLayer.Main);

    public static void HideScreen(EScreen screen) => GameEngine.Module<IUIModule>().HideView(screen);

    private static string Describe(int flags)
    {
        // Drops the zero value and repeated flags. If nothing is left, DefaultIfEmpty puts the
        // enum's zero value back, so that the line still names something. The number itself
        // follows in binary: 5 is written as 101.
        var names = FlagUtil.GetFlags((EContextualTutorial)flags).Where(static flag => flag > 0).Distinct().DefaultIfEmpty();
        return $"{string.Join(", ", names)}\nclassData:\t{flags:B}\nFlagUtil.BitCount: {FlagUtil.BitCount(flags)}\n";
    }

    private static IEnumerable<string> Named(IEnumerable<SpellGroupId> cards) => cards.Select(static card => $"{card.Name} {CardModule.CardName(card)}");

    /// <summary>
    /// T is the concrete class, while the callers look the module up by its interface. Null fails
    /// the test just as another implementation does, and both give the same error. Init joins these
    /// calls with &amp;&amp;, so the search ends at the first failure.
    /// </summary>
    private bool Finds<T>(object? module)
    {
        if (module is not T)
        {
            log.Error($"Could not find {typeof(T).Name}!\n");
        }

        return module is T;
    }

    private void PopulateAllCards()
    {
        var module = GameEngine.Module<ICardModule>();
        // Cards without a definition are reported first, one error each. They still count in the
        // lists below, which are made from the keys alone.
        foreach (var (id, _) in module.Cards.Where(static card => card.Value is null))
        {
            log.Error($"CardDefinition is null for {id} {CardModule.CardName(id)}");
        }

        Dump($"All Cards: {module.Cards.Count}".Olive(), Named(module.Cards.Keys).PrintSorted());
        Dump($"Spell Cards: {module.SpellCardsIds.Count}".Olive(), Named(module.SpellCardsIds).PrintSorted());
        Dump($"Minion Cards: {module.MinionCardsIds.Count}".Olive(), Named(module.MinionCardsIds).PrintSorted());
    }

    private void PopulateOwnedCards()
    {
        var owned = GameEngine.Module<IInventoryModule>().CardOwned;
        // The inventory holds card ids of another kind; they are mapped to spell group ids so that
        // Named can print them like the other card lists.
        Dump($"Owned Cards: {owned.Count}".Olive(), Named(owned.Select(static card => IdMapping.GetSpellGroupId((int)card.cardId))).PrintSorted());
    }

    private void PopulateDeck()
    {
        var deck = GameEngine.Module<IDeckModule>().CurrentUsingDeck.CardIds;
        // Printed without sorting, unlike the other card lists.
        Dump($"Deck: {deck.Length}".Olive(), Named(deck).Print());
    }

    private void PopulateSounds()
    {
        // Called only from Populate, after Init has made sure that the module is a SoundModule, so
        // the cast holds.
        var sounds = ((SoundModule)GameEngine.Module<ISoundModule>()).SoundDatabase.Keys;
        // The same keys are written twice: first in the database's own order, then sorted for
        // looking one up.
        Dump($"SoundDatabase: {sounds.Count}".Orange(), sounds.Print(showLineNumbers: true));
        Dump($"SoundDatabase: {sounds.Count} (sorted)".Orange(), sounds.PrintSorted(showLineNumbers: true));
    }

    private void PopulateTiers()
    {
        var tiers = GameEngine.Module<IGameBalancingModule>().AllTiers();
        // A tier 3 that runs from 200 to 300 trophies reads "tier: 3, 200-300".
        Dump($"Tiers: {tiers.Count}".LightBlue(), tiers.Select(static tier => $"tier: {tier.tier}, {tier.minTrophy}-{tier.maxTrophy}").Print());
    }

    private void PopulateQuests()
    {
        var module = GameEngine.Module<IQuestModule>();
        Dump($"allQuests \tDailyQuestDto[]: {module.AllQuests.Count}".Brown(), module.AllQuests.Print(showLineNumbers: true));
        Dump($"activeQuests \tActiveQuestDto[]: {module.ActiveQuests.Count}".Brown(), module.ActiveQuests.Print(showLineNumbers: true));
    }

    /// <summary>
    /// Title and list go out as one entry, so that other messages cannot come between them and the
    /// console's filter keeps or drops them together.
    /// </summary>
    private void Dump(string title, string list) => log.Info($"{title}\n{list}");

    public sealed record StatusList(string Label, IReadOnlyList<CompositeStatus> Statuses);
}
