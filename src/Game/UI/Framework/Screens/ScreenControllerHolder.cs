using Fennow.Engine.Objects;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Screens;

/// <summary>Names the class that drives a screen.</summary>
public sealed record ScreenControllerHolder(string ScreenControllerName = "")
{
}
