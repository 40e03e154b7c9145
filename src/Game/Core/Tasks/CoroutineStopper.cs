using Fennow.Engine.Tasks;

namespace Fennow.Game.Core.Tasks;

/// <summary>Ends a task where it waits.</summary>
public delegate void CoroutineStopper(FrameTask task);
