using System.Collections;
using Fennow.Engine.Tasks;

namespace Fennow.Game.Core.Tasks;

/// <summary>Starts a procedure as a task of its own.</summary>
public delegate FrameTask CoroutineRunner(IEnumerator procedure);
