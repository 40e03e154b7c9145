namespace Fennow.Game.UI.Framework.Screens;

/// <summary>From the bottom of the viewport to its top.</summary>
public enum EViewLayer
{
    Back,

    /// <summary>Holds one screen at a time: showing another one replaces it.</summary>
    Main,

    /// <summary>Bars that come and go with the screens that list them.</summary>
    Auxiliary,
    Prompt,

    /// <summary>The back key does nothing while something is here.</summary>
    Modal,
}
