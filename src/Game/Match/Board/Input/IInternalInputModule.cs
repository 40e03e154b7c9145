namespace Fennow.Game.Match.Board.Input;

/// <summary>The side of the input module that triggers and the cursor talk to.</summary>
internal interface IInternalInputModule : IInputModule
{
    void Register(IInputTrigger inputTrigger);

    void Unregister(IInputTrigger inputTrigger);

    void ReportCursor(int tile);
}
