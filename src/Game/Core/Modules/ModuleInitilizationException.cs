namespace Fennow.Game.Core.Modules;

/// <summary>Why a module could not start. It is recorded, never thrown.</summary>
/// <param name="Error">As a rule the error of the backend request that failed.</param>
public sealed record ModuleInitilizationException(int ErrorCode, object? Error);
