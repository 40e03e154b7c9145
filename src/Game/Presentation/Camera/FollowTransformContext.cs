namespace Fennow.Game.Presentation.Camera;

/// <summary>Keeps the camera on the transform that is its one argument.</summary>
public abstract class FollowTransformContext : BaseCameraContext;
