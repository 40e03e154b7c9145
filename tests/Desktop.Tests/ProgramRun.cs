using System.Diagnostics;

namespace Fennow.Desktop.Tests;

/// <summary>Starts a program as a player would, and tells how it ended and what it wrote.</summary>
internal static class ProgramRun
{
    /// <param name="among">A type of the program, which lies beside the tests.</param>
    public static Task<(int ExitCode, string Output, string Errors)> Of(Type among, string[] words, params (string Name, string? Value)[] variables) =>
        Of("dotnet", [among.Assembly.Location, .. words], variables);

    public static async Task<(int ExitCode, string Output, string Errors)> Of(string file, string[] words, params (string Name, string? Value)[] variables)
    {
        var start = new ProcessStartInfo(file, words) { RedirectStandardOutput = true, RedirectStandardError = true };
        Array.ForEach(variables, variable => start.Environment[variable.Name] = variable.Value);
        using var program = Process.Start(start)!;
        using var patience = new CancellationTokenSource(TimeSpan.FromMinutes(10));
        using var ending = patience.Token.Register(program.Kill);

        var said = await Task.WhenAll(program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
        await program.WaitForExitAsync();
        return (program.ExitCode, said[0], said[1]);
    }
}
