/*
 * Builds samples of the campaign's screens on top of the running modules. Most routines first go
 * through OpenMap, which shows the map and waits until it has settled, and then load another
 * chapter into it or put a prompt above it. They share the state of the campaign module: Chapter
 * gives whatever stages that module holds at the moment, so a routine that needs a certain chapter
 * must fetch it first. Some also change that state, such as the player's stage or the pending
 * hero.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Flow;
using Fennow.Game.Meta.Progression.Campaign;
using Fennow.Game.Meta.Progression.Campaign.Map;
using Fennow.Game.Meta.Progression.Campaign.Prompts;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Samples;

/// <summary>The campaign's map at the start, middle and end of each chapter ("1-start" and so on), and the prompts above it.</summary>
internal sealed class CampaignSamples : ISampleList
{
    /// <summary>
    /// Counted from 0, so this is the fifth stage. The "guest" sample uses the one before it, index
    /// 3.
    /// </summary>
    private const int FirstHeroStage = 4;

    /// <summary>
    /// Three chapters times three places give nine map samples: "2-middle" calls
    /// PretendToStandAt(2, 4). The place "end" reads index 9, so a chapter needs at least ten
    /// stages.
    /// </summary>
    public IEnumerable<Sample> Samples =>
    [
        new ManagedSample(EScreen.CampaignMapViewScreen, OpenMap),
        .. from chapter in Enumerable.Range(1, 3)
           from place in new (string Name, int Index)[] { ("start", 0), ("middle", 4), ("end", 9) }
           select new ManagedSample(EScreen.CampaignMapViewScreen, () => PretendToStandAt(chapter, place.Index), $"{chapter}-{place.Name}"),
        Story(1, state: null),
        Story(2, "2"),
        Story(3, "3"),
        Story(4, "ending"),
        new ManagedSample(EScreen.CampaignStageInfoPrompt, static () => Stage(0)),
        new ManagedSample(EScreen.CampaignStageInfoPrompt, static () => Stage(FirstHeroStage), "hero"),
        new ManagedSample(EScreen.CampaignStageInfoPrompt, static () => Stage(FirstHeroStage - 1), "guest"),
        new ManagedSample(EScreen.CampaignUnlockHeroScreen, NewHero),
    ];

    private static IUIModule UI => GameEngine.Module<IUIModule>();

    private static ICampaignModule Campaign => GameEngine.Module<ICampaignModule>();

    private static CampaignMapViewScreenView? Map => UI.GetView<CampaignMapViewScreenView>(EScreen.CampaignMapViewScreen);

    /// <summary>
    /// Must not be read before the campaign module has stages, as the value would be null.
    /// </summary>
    private static CampaignChapterStagesDto Chapter => Campaign.CampaignChapterStages!;

    private static ManagedSample Story(int chapter, string? state) =>
        ManagedSample.With(EScreen.CampaignChapterPrompt, () => new CampaignChapterPromptControllerInfo(chapter), state);

    private static IEnumerator OpenMap()
    {
        Campaign.HasSeenIntro = true;
        GameEngine.Module<ITutorialModule>().StageMode = EBattleType.Campaign;
        UI.ShowView(EScreen.CampaignMapViewScreen, EViewLayer.Main);
        // The pattern also fails while the view is null, so the loop waits both for the map to
        // exist and for its clouds to go.
        while (Map is not { ShowingClouds: false })
        {
            yield return null;
        }

        yield return new WaitForSeconds(1, IsRealTime: true);
    }

    /// <summary>Only to look at: the services know that the player has not come so far.</summary>
    private static IEnumerator PretendToStandAt(int chapter, int index)
    {
        yield return OpenMap();
        // Fetched after OpenMap and before Chapter is read, so that the stages below are those of
        // the asked chapter.
        yield return Campaign.GetCampaignChapterStagesRoutine(chapter);
        var definition = Campaign.GetChapterDefinition(chapter);
        var request = GameEngine.AssetBundleModule.GetAsset<Template>(definition.MapAsset);
        yield return request;
        Map?.LoadMap(request.Asset!, definition, Chapter, Chapter.stages[index], Campaign.MaxNumberOfChapters);
        Map?.PositionScrollingOnStage(index);
        // The template is needed only until LoadMap has used it, so the request is given back at
        // the end.
        request.Unload();
    }

    /// <summary>Under the number of the player's own stage, so that its reward shows.</summary>
    private static IEnumerator Stage(int index)
    {
        yield return OpenMap();
        var stage = Chapter.stages[index];
        // This changes the campaign module's own object, so the player's stage stays changed after
        // the sample.
        Campaign.PlayerCampaignStage!.stageId = stage.stageId;
        ManagedScreenSamples.Show(EScreen.CampaignStageInfoPrompt, new CampaignStageInfoPromptControllerInfo(stage));
    }

    private static IEnumerator NewHero()
    {
        yield return Campaign.GetCampaignChapterStagesRoutine(1);
        // Set before the map opens, because this routine shows the map and not the hero screen
        // itself. The stages must have been fetched by then, as the hero comes from the fifth one.
        Campaign.PendingHeroUnlock = Chapter.stages[FirstHeroStage].HeroToWin();
        yield return UI.ShowViewAsync(EScreen.CampaignMapViewScreen, EViewLayer.Main);
        yield return new WaitForSeconds(2.5f, IsRealTime: true);
    }
}
