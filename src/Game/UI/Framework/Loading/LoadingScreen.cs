using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Loading;

/// <summary>Is the main screen while a level of the tutorial loads, until the next one replaces it.</summary>
public sealed class LoadingScreenController : ScreenController<LoadingScreenView>;

/// <summary>Shows nothing but what its template holds.</summary>
public sealed class LoadingScreenView : ScreenView;
