using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Loading;

/// <summary>Covers the way back from a match to the menus. Whoever shows it closes it.</summary>
public sealed class TransitionPromptController : ScreenController<TransitionPromptView>;

/// <summary>Shows nothing but what its template holds.</summary>
public sealed class TransitionPromptView : ScreenView;
