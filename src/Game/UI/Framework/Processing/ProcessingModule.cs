using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Tasks;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.UI.Framework.Processing;

/// <summary>Counts the reasons for the processing modal and shows it. The modal closes itself when none is left.</summary>
public sealed class ProcessingModule : BaseModule, IProcessingModule
{
    private readonly HashSet<string> locks = [];

    public ProcessingModule() => AddDepedency<IUIModule>();

    public override string Id => nameof(IProcessingModule);

    public override long InitTimeout => -1;

    private static IUIModule UIModule => GameEngine.Module<IUIModule>();

    public void AddProcessing(string key)
    {
        locks.Add(key);
        ShowWhileLocked();
    }

    public void RemoveProcessing(string key) => locks.Remove(key);

    public IDisposable Hold(string key)
    {
        AddProcessing(key);
        return new HeldKey(this, key);
    }

    public int GetLocksCount() => locks.Count;

    protected override IEnumerator Initialize_Internal()
    {
        UIModule.OnViewOfTypeHidden(EScreen.ProcessingModal).AddListener(() => StartCoroutine(ReturnWhileLocked()));
        yield return null;
    }

    /// <summary>A lock that came while the modal was on its way out could not show it.</summary>
    private IEnumerator ReturnWhileLocked()
    {
        // The close is still under way while it tells that the modal is hidden. Input comes again only in the next frame.
        yield return Yielders.WaitForEndOfFrame;
        ShowWhileLocked();
    }

    private void ShowWhileLocked()
    {
        if (locks.Count > 0 && !UIModule.IsTransitioning(EScreen.ProcessingModal) && !UIModule.IsViewRevealed(EScreen.ProcessingModal))
        {
            UIModule.ShowView(EScreen.ProcessingModal, EViewLayer.Modal);
        }
    }

    private sealed class HeldKey(ProcessingModule module, string key) : IDisposable
    {
        private bool isReleased;

        public void Dispose()
        {
            // Only once: by now another operation may hold the same key.
            if (!isReleased)
            {
                isReleased = true;
                module.RemoveProcessing(key);
            }
        }
    }
}
