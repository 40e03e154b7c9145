/*
 * Reads the files under tutorial/ in two kinds: lessons, which hold steps, and lists, which name
 * lessons by path. Both are broken into parts, and each part is checked for references, asset
 * rules, its own value and, if it is a list, the course of the lessons it names. Tiles are
 * measured against the maps that the tutorial itself names, and anchors against the built
 * templates of the configured screens. The shared reader gathers the faults of reading, so all
 * files are read before its findings are taken.
 */
using Fennow.ContentBuilder.Definitions;
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.ContentBuilder.Definitions.Rules;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.Templates;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Match.Board;
using Fennow.Game.Tutorial;
using Fennow.Game.Tutorial.Steps;
using Fennow.Game.Tutorial.Steps.Dialogs;
using Fennow.Game.Tutorial.Steps.Flow;
using Fennow.Game.Tutorial.Steps.Menus;
using Fennow.Game.Tutorial.Steps.Steering;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.ContentBuilder.Checks;

/// <summary>Tells what in the tutorial's step lists and lessons would leave a new player standing.</summary>
internal sealed class TutorialCheck(Platform platform, IContentSource content, DefinitionSet definitions)
{
    public const string Folder = "tutorial/";

    private const string Lessons = Folder + "lessons/";

    /// <summary>
    /// Its constructor also parses the definition templates, so faults in those files appear among
    /// its findings.
    /// </summary>
    private readonly DefinitionFolder reader = new(content);
    /// <summary>
    /// The asset is asked for without its ending, as config/UIModuleConfig.
    /// </summary>
    private readonly Dictionary<EScreen, ScreenConfig> screens = platform.Assets.Get<UIModuleConfig>(Path.ChangeExtension(ScreenCheck.ScreensFile, null))
        .AllScreens(platform.Assets).ToDictionary();

    public IReadOnlyList<Finding> Run()
    {
        var lessons = Read<CompositeTutorialStep>(static file => file.StartsWith(Lessons, StringComparison.Ordinal));
        var lists = Read<TutorialStepsConfig>(static file => !file.StartsWith(Lessons, StringComparison.Ordinal));
        List<Part> parts = [.. Part.In(lessons), .. Part.In(lists)];
        // Map ids that have no definition are dropped here, so no tile is measured against them.
        List<MapData> maps = [.. parts.Select(static part => part.Value).OfType<MapId>().Select(map => definitions.Maps[map]).OfType<MapData>()];
        // The keys are paths without ending, such as tutorial/lessons/first, and must equal the
        // text of the paths that the lists hold.
        var byPath = lessons.ToDictionary(static lesson => lesson.Name, static lesson => lesson.Value);
        var assets = new AssetRules(platform);
        // Apart from the reference rules, a part gets at most one finding: the later checks are
        // only asked when the earlier ones returned null.
        return
        [
            .. reader.Findings,
            .. ReferenceRules.Check(definitions, parts),
            .. parts.Select(part => assets.Check(part) ?? FaultOfValue(part, maps) ?? FaultOfList(part, byPath)).OfType<Finding>(),
        ];
    }

    /// <summary>
    /// Joins the steps of the named lessons into one sequence, so that an event held in one lesson
    /// may be released in a later one. Disabled steps are left out, and a path without a lesson
    /// adds no steps.
    /// </summary>
    private static Finding? FaultOfList(Part part, Dictionary<string, CompositeTutorialStep> lessons)
    {
        if (((part.Value as TutorialSteps)?.Steps ?? (part.Value as ContextualTutorialEntry)?.Steps) is not { } paths)
        {
            return null;
        }

        // What is played only on a resume cannot be counted on.
        List<BaseTutorialStep> steps =
        [
            .. paths.Select(path => lessons.GetValueOrDefault($"{path}"))
                .SelectMany(static lesson => lesson is { PlayOnlyOnResumeTutorial: false } ? lesson.Steps : []).Where(static step => !step.Disable),
        ];
        // Only the last hold and the last release count, and a missing one has index -1. A hold at
        // 2 and a release at 5 pass; a hold at 6 after that release is a fault, and so is a hold
        // at 0 with no release, since 0 > -1. Without a hold, -1 is never greater.
        if (steps.FindLastIndex(static step => step is WaitForEventTutorialStep { WaitForReleaseAfterEvent: true })
            > steps.FindLastIndex(static step => step is ReleaseEventWaiterTutorialStep))
        {
            return part.Fault("Its lessons hold an event and do not release it.", "Add a ReleaseEventWaiter after the hold.");
        }

        // Only a TutorialSteps has a main step to leave; a contextual entry passes at this point.
        return part.Value is TutorialSteps { MainStep: var own } && !steps.Exists(step => LeadsOn(step, own))
            ? part.Fault($"Its lessons do not move the step on from {own}.", "End them with a SetNextStep.")
            : null;
    }

    /// <summary>
    /// A proposed skip leads on only if both of its outcomes do, since the player may take either.
    /// </summary>
    private static bool LeadsOn(BaseTutorialStep step, ETutorialMainStep from) => step switch
    {
        SetNextStepTutorialStep next => next.Step != from,
        ProposeSkipTutorialStep choice => choice.DefaultNextStep != from && choice.StepToSkipTo != from,
        _ => false,
    };

    /// <summary>The marked part that a step needs. Stages, cards and clans are found by the screens' own code.</summary>
    private static (EScreen Screen, ETutorialUiAnchor Anchor)? AnchorOf(object step) => step switch
    {
        PressButtonTutorialStep { MarkedOn: { } screen } press => (screen, press.ButtonTag),
        DisplayHudInfoTutorialStep info => (info.Screen, info.HudFocus),
        FocusOnChestTimerTutorialStep focus => (focus.Screen, focus.HudFocus),
        ToggleUiAnchorTutorialStep toggle => (toggle.Screen, toggle.ButtonTag),
        DisplayHudElementTutorialStep shown => (EScreen.HudScreen, shown.HudFocus),
        HideHudElementsTutorialStep { HideAll: false } hidden => (EScreen.HudScreen, hidden.ElementToHide),
        _ => null,
    };

    private List<Defined<T>> Read<T>(Func<string, bool> isOfKind)
        where T : class =>
    [
        .. from file in content.Paths
           where file.StartsWith(Folder, StringComparison.Ordinal) && isOfKind(file)
           let node = reader.Parse(file)
           let value = reader.Read<T>(node)
           where value is not null
           select new Defined<T>(Path.ChangeExtension(file, null), node, value),
    ];

    /// <summary>
    /// The first arm that fits decides. A plain int is only a tile when its property bears
    /// TileIndexAttribute; on a map of 5 x 4 the indices 0 to 19 pass and 20 does not. A tile is at
    /// fault as soon as one of the maps lacks it. A step for which AnchorOf gives null does not
    /// match the last pattern.
    /// </summary>
    private Finding? FaultOfValue(Part part, List<MapData> maps) => part.Value switch
    {
        EScreen screen when !screens.ContainsKey(screen) => part.Fault($"The game has no screen {screen}.", "Give it an entry in a screens.json."),
        int tile when part.Property?.IsDefined(typeof(TileIndexAttribute), inherit: false) == true && maps.Exists(map => tile < 0 || tile >= map.Width * map.Height) =>
            part.Fault($"The tutorial's map has no tile {tile}.", "Count width x row + column, from 0."),
        Point tile when maps.Exists(map => tile.x < 0 || tile.x >= map.Width || tile.y < 0 || tile.y >= map.Height) =>
            part.Fault($"The tutorial's map has no tile {tile}.", "Count column and row from 0."),
        var step when AnchorOf(step) is var (screen, anchor) && Lacks(screen, anchor) =>
            part.Fault($"{screen} has no anchor {anchor}.", "Mark the part with a TutorialUiAnchorEntry, and the screen with a TutorialUiAnchorsHolder."),
        _ => null,
    };

    /// <summary>
    /// A screen without configuration gives false, as the arm for EScreen values deals with that.
    /// For a configured screen, a missing template, a missing holder and a missing anchor all count
    /// as lacking.
    /// </summary>
    private bool Lacks(EScreen screen, ETutorialUiAnchor anchor) =>
        screens.TryGetValue(screen, out var config)
        && platform.Assets.Find<Template>($"{config.DefaultVariant}")?.Build(platform).Get<TutorialUiAnchorsHolder>()?.GetAnchor(anchor) is null;
}
