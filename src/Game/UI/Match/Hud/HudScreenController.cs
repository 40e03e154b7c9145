using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Match.Hud;

// Not built yet: all that it tells its view of the match.
public sealed class HudScreenController : ScreenController<HudScreenView>;
