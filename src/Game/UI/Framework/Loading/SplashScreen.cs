using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Loading;

/// <summary>The game's name as a screen, without behaviour.</summary>
public sealed class SplashScreenController : ScreenController<SplashScreenView>;

/// <summary>Shows nothing but what its template holds.</summary>
public sealed class SplashScreenView : ScreenView;
