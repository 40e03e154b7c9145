using Fennow.Desktop;
using Fennow.Engine.Localisation;
using Fennow.Engine.UI;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Tests.Tutorial;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Bench;

/// <summary>
/// Plays the first hour in each language, tells the time at which each step is reached, and draws every lesson onto contact
/// sheets, in an upright and in a wide frame. Words after the subject choose languages: <c>./bench lessons de</c>.
/// </summary>
internal static class LessonsBench
{
    private const double ReadingSeconds = 1.2;

    /// <summary>In a frame of another shape the camera brings what the lesson is about into view again.</summary>
    private const double SecondsToScroll = 0.4;

    private static readonly (string Name, Rectangle Frame, int Columns, int Rows)[] shapes =
        [("", new Rectangle(0, 0, 378, 672), 5, 2), ("-wide", new Rectangle(0, 0, 960, 540), 2, 3)];

    private static readonly EScreen[] prompts =
    [
        EScreen.HintPrompt, EScreen.StoryPrompt, EScreen.NarrativePrompt, EScreen.RodezuzuInstructionsPrompt, EScreen.FTUETutorialPromptView,
        EScreen.TutorialSkipPrompt, EScreen.TrainingCompletedPrompt, EScreen.UsernameSelectionPrompt, EScreen.PopupPrompt, EScreen.TierUnlockedPrompt,
        EScreen.CampaignChapterPrompt,
    ];

    public static void Run(string[] words)
    {
        using var window = new Microsoft.Xna.Framework.Game();
        using var graphics = new GraphicsDeviceManager(window) { GraphicsProfile = GraphicsProfile.HiDef };
        window.RunOneFrame();
        foreach (var language in words.Length > 0 ? words : Texts.Languages)
        {
            Play(window.GraphicsDevice, language);
        }

        Console.WriteLine($"The contact sheets are in {ContactSheets.Folder}.");
    }

    private static void Play(GraphicsDevice device, string language)
    {
        using var game = Pupil.Start(ETutorialMainStep.FirstTime);
        game.Platform.Texts.Language = language;
        using var renderer = new FrameRenderer(device, game.Platform);
        var sheets = Array.ConvertAll(shapes, shape => new ContactSheets(renderer, $"lessons-{language}{shape.Name}", shape.Frame, shape.Columns, shape.Rows));
        var pupil = new Pupil(game);
        var (drawn, step) = ("", pupil.Step);
        pupil.Looks = () =>
        {
            if (pupil.Step != step)
            {
                step = pupil.Step;
                Console.WriteLine($"{language} {TimeSpan.FromSeconds(game.Platform.Clock.RealTime):mm\\:ss} {step}");
            }

            while (LessonOn() is { Length: > 0 } lesson && lesson != drawn)
            {
                game.Run(ReadingSeconds);
                if (LessonOn() == lesson)
                {
                    drawn = lesson;
                    DrawInEachShape();
                }
            }
        };
        pupil.PlayTo(ETutorialMainStep.TutorialCompleted);
        pupil.PlayUntil(() => pupil.IsFree);
        Array.ForEach(sheets, static sheet => sheet.Dispose());

        void DrawInEachShape()
        {
            foreach (var (shape, sheet) in shapes.Zip(sheets))
            {
                game.Platform.Screen.Resize(shape.Frame.Width, shape.Frame.Height);
                game.Run(SecondsToScroll);
                sheet.AddFrame();
            }
        }
    }

    /// <summary>The words of the lesson that is shown; none between two.</summary>
    private static string LessonOn()
    {
        var screens = GameEngine.Module<IUIModule>();
        List<Text> texts = [];
        foreach (var prompt in prompts.Where(prompt => screens.IsViewLoaded(prompt) && GameEngine.Module<ITutorialModule>().IsTutorialInProgress()))
        {
            screens.GetView<ScreenView>(prompt)?.Object.GetAll(texts);
        }

        return string.Concat(texts.Select(static text => text.Value));
    }
}
