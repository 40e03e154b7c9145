namespace Fennow.Bench.Month;

/// <summary>When a kind of player comes, and how many matches they play each time.</summary>
/// <param name="Hours">Of the day, at which they come.</param>
/// <param name="Days">Nothing stands for every day.</param>
internal sealed record Habit(string Name, int[] Hours, int Matches, DayOfWeek[]? Days = null)
{
    public static readonly IReadOnlyList<Habit> All =
    [
        new("two matches a day", Hours: [8, 20], Matches: 1),
        new("ten every evening", Hours: [19], Matches: 10),
        new("fifteen on Saturday and on Sunday", Hours: [15], Matches: 15, [DayOfWeek.Saturday, DayOfWeek.Sunday]),
    ];

    public bool PlaysOn(DateTimeOffset day) => Days is null || Days.Contains(day.DayOfWeek);
}
