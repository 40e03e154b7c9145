using Fennow.Engine.Assets;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>How strongly a portal glows.</summary>
public enum EPortalState
{
    Inactive = 0,
    State1 = 1,
    State2 = 2,

    /// <summary>It never calms down from this one.</summary>
    State3 = 3,
}

/// <summary>How a portal warns of the enemy hero.</summary>
/// <param name="StateByDistance">Beyond the furthest it is inactive.</param>
/// <param name="MaxBlinkingSpeed">What is added to the least speed when the hero stands on the portal.</param>
/// <param name="BlinkingSpeed">For a closeness from 0 to 1, the fraction of that which is held back.</param>
public sealed record PortalHighlightConfig(
    IReadOnlyList<PortalStateByDistance> StateByDistance, int MinBlinkingSpeed, int MaxBlinkingSpeed, EPortalState GameOverState, Curve BlinkingSpeed);

/// <summary>The state while the hero is nearer than so many tiles.</summary>
public sealed record PortalStateByDistance(float Distance, EPortalState State);
