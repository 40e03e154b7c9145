using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial.Prompts;

/// <summary>The dark screen behind which the tutorial changes the scene. Whoever shows it closes it.</summary>
public sealed class TutorialHiderPromptController : ScreenController<TutorialHiderPromptView>;

/// <summary>Shows nothing but what its template holds.</summary>
public sealed class TutorialHiderPromptView : ScreenView;
