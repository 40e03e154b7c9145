using Fennow.ContentBuilder;
using Fennow.ContentBuilder.Checks;

if (args is not [var content, var output])
{
    Console.Error.WriteLine("Builds the game's content: ContentBuilder CONTENT_FOLDER OUTPUT_FOLDER");
    return 2;
}

// Told at the end, because a failed build shows all that was said, and the times of its steps would hide the fault.
using var log = new StringWriter();
try
{
    ContentBuild.Run(content, output, log);
    Console.Out.Write(log);
    return 0;
}
catch (AggregateException error) when (error.Flatten().InnerExceptions.All(IsExpected))
{
    // Several steps may read the same faulty file.
    foreach (var message in error.Flatten().InnerExceptions.Select(static inner => inner.Message).Distinct())
    {
        Console.Error.WriteLine(message);
    }

    return 1;
}
catch (Exception error) when (IsExpected(error))
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

static bool IsExpected(Exception error) => error is ContentException or FileNotFoundException;
