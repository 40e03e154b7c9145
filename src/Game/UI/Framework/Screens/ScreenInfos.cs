namespace Fennow.Game.UI.Framework.Screens;

/// <summary>What a caller hands to a screen's controller, which casts it back to its own record.</summary>
public interface IScreenControllerInfo;

/// <summary>What a caller hands to a screen's view, which casts it back to its own record.</summary>
public interface IScreenViewInfo;
