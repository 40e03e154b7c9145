using Fennow.Engine.Tasks;

namespace Fennow.Game.Core.Tasks;

public delegate void CoroutineStopper(FrameTask task);
