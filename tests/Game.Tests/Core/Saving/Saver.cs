using Fennow.Game.Core.Saving;

namespace Fennow.Game.Tests.Core.Saving;

/// <summary>A program that saves one state after the other until it is ended.</summary>
public static class Saver
{
    public const string FileName = "State.data";

    public static void Main(string[] arguments)
    {
        var handle = new SaveHandle(arguments[0]);
        for (var number = int.Parse(arguments[1]); ; number++)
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
