using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework.Display;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.Campaign.Map;

/// <summary>One chapter's map to scroll along, the ways to its neighbours, and the clouds that cover it while it changes.</summary>
public sealed class CampaignMapViewScreenView : ScreenView
{
    private const string ChapterTerm = "Screens/Campaign/chapter";

    private int stageInView;
    private float widthOfView;

    public event Action? OnClose;

    /// <summary>Tells the index of the stage in its chapter.</summary>
    public event Action<int>? OnNodeEnter;

    public event Action? OnPreviousChapter;

    public event Action? OnNextChapter;

    public required TextureItem Sky { get; set; }

    public required ScrollView ContentScroll { get; set; }

    public required CoversWidth MapContainer { get; set; }

    public required Animator CloudAnimator { get; set; }

    public required SceneObject Heading { get; set; }

    public required Text ChapterNumberText { get; set; }

    public required Text ChapterTitleText { get; set; }

    public required Text ProgressText { get; set; }

    public required SceneObject UnlockedPreviousChapter { get; set; }

    public required SceneObject UnlockedNextChapter { get; set; }

    public required SceneObject LockedNextChapter { get; set; }

    public required Text PreviousChapterNumberText { get; set; }

    public required Text UnlockedNextChapterNumberText { get; set; }

    public required Text LockedNextChapterNumberText { get; set; }

    /// <summary>None until the first one has been loaded.</summary>
    public CampaignMap? CampaignMap { get; private set; }

    /// <summary>The screen opens under them. Meanwhile only the way back answers.</summary>
    public bool ShowingClouds { get; private set; } = true;

    /// <summary>Takes the place of the map before it.</summary>
    public void LoadMap(Template mapAsset, ChapterDefinition definition, CampaignChapterStagesDto chapter, CampaignStageDto playerStage, int maxChapter, bool isFinished = false)
    {
        CampaignMap?.Object.DestroyNow();
        CampaignMap = mapAsset.Instantiate<CampaignMap>(Platform, MapContainer.Object);
        CampaignMap.Init(chapter.stages, playerStage);
        CampaignMap.OnOpenStage += OnNodeClick;
        MapContainer.Area.SizeDelta = CampaignMap.Area.SizeDelta;
        Sky.UpdateTexture(definition.Sky);

        var number = chapter.chapterNumber;
        Heading.SetActive(true);
        ChapterTitleText.Term = definition.TitleId;
        ChapterNumberText.SetTerm(ChapterTerm, ("number", number));
        ProgressText.Value = $"{chapter.stages.Count(stage => isFinished || stage.stageId < playerStage.stageId)} / {chapter.stages.Length}";
        PreviousChapterNumberText.SetTerm(ChapterTerm, ("number", number - 1));
        UnlockedNextChapterNumberText.SetTerm(ChapterTerm, ("number", number + 1));
        LockedNextChapterNumberText.SetTerm(ChapterTerm, ("number", number + 1));
        UnlockedPreviousChapter.SetActive(number > 1);
        UnlockedNextChapter.SetActive(number < maxChapter && number < playerStage.ChapterNumber);
        LockedNextChapter.SetActive(number < maxChapter && number >= playerStage.ChapterNumber);
    }

    /// <summary>Brings it as near to the middle as the ends of the map allow, and the keyboard's focus to it.</summary>
    public void PositionScrollingOnStage(int stage)
    {
        if (CampaignMap is { } map)
        {
            stageInView = stage;
            ScrollToStage(map);
            Platform.Interface.Focus.Select(map.Nodes[stage].Button.Object);
        }
    }

    public void ShowClouds()
    {
        ShowingClouds = true;
        CloudAnimator.SetTrigger("Show");
    }

    public void HideClouds()
    {
        CloudAnimator.SetTrigger("Hide");
        ShowingClouds = false;
    }

    public void OnCloseClick() => OnClose?.Invoke();

    public void OnPreviousChapterClick() => Raise(OnPreviousChapter);

    public void OnNextChapterClick() => Raise(OnNextChapter);

    /// <summary>A frame of another width would show another part of the map.</summary>
    protected override void Update_Internal()
    {
        if (CampaignMap is { } map && widthOfView != ContentScroll.Area.Size.X)
        {
            ScrollToStage(map);
        }
    }

    private void ScrollToStage(CampaignMap map)
    {
        // The map may be new, and its size not yet that of the frame.
        MapContainer.Update();
        widthOfView = ContentScroll.Area.Size.X;
        var seen = widthOfView / MapContainer.Area.LocalScale.X;
        ContentScroll.NormalizedPosition = new Vector2(Math.Clamp((map.NodePosition(stageInView) - seen / 2) / Math.Max(map.Area.Size.X - seen, 1), 0, 1), 0);
    }

    private void OnNodeClick(int node) => Raise(() => OnNodeEnter?.Invoke(node));

    private void Raise(Action? choice)
    {
        if (!ShowingClouds)
        {
            choice?.Invoke();
        }
    }
}
