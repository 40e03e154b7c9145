using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Presentation.Hud;

/// <summary>Shown with this, the HUD begins hidden and under its dark cover, so that no frame gives the board away.</summary>
public sealed record CoveredHudViewInfo : IScreenViewInfo;
