using Fennow.Game.Core.Saving;
using Xunit.Runner.InProc.SystemConsole;

namespace Fennow.Game.Tests.Core.Saving;

/// <summary>The program of these tests. Called with <see cref="Word"/>, a folder and a number, it saves one state after the other until it is ended.</summary>
public static class Saver
{
    public const string Word = "save";
    public const string FileName = "State.data";

    public static Task<int> Main(string[] arguments)
    {
        if (arguments is not [Word, var folder, var first])
        {
            return ConsoleRunner.Run(arguments);
        }

        var handle = new SaveHandle(folder);
        for (var number = int.Parse(first); ; number++)
        {
            handle.SaveTextFile(FileName, State.Of(number));
            Console.WriteLine(number);
        }
    }

    public sealed class State
    {
        public int Number;
        public string Filling = "";

        /// <summary>Large enough to be caught half-written.</summary>
        public static State Of(int number) => new() { Number = number, Filling = new string((char)('a' + (number % 26)), 50_000) };
    }
}
