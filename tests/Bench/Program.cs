using Fennow.Bench;
using Fennow.Bench.Month;
using Fennow.Game.Tests.Match.Agreement;

// A subject is a class and a line here.
var subjects = new Dictionary<string, Action>
{
    ["frame"] = FrameBench.Run,
    ["hub"] = HubBench.Run,
    ["looks"] = () => LooksBench.Run(args[1..]),
    ["endings"] = () => EndingsBench.Run(args[1..]),
    ["film"] = () => FilmBench.Run(args[1..]),
    ["sound"] = () => SoundBench.Run(args[1..]),
    ["wire"] = WireBench.Run,
    ["board"] = BoardBench.Run,
    ["bots"] = () => BotsBench.Run(args[1..]),
    ["month"] = () => MonthBench.Run(args[1..]),
    ["training"] = () => TrainingBench.Run(args[1..]),
    ["lessons"] = () => LessonsBench.Run(args[1..]),
    ["services"] = ServicesBench.Run,
    ["rooms"] = () => RoomsBench.Run(args[1..]),
    ["match"] = () => MatchBench.Run(args[1..]),
    ["start"] = StartBench.Run,
    ["rest"] = RestBench.Run,
    ["survey"] = () => SurveyBench.Run(args[1..]),
};

if (args is ["agree", .. var numbers])
{
    return AgreeBench.Run(numbers);
}

if (args is [AgreeBench.LonePlayer, .. var player])
{
    LonePlayer.Run(player);
    return 0;
}

if (args is ["monkey", .. var seeds])
{
    return MonkeyBench.Run(seeds);
}

if (args.Length == 0 || !subjects.TryGetValue(args[0], out var run))
{
    Console.Error.WriteLine($"Name one subject to measure: {string.Join(", ", subjects.Keys)}, agree COUNT FIRST-SEED, monkey COUNT FIRST-SEED");
    return 1;
}

run();
return Environment.ExitCode;
