using Fennow.ContentBuilder;
using Fennow.ContentBuilder.Checks;

if (args is not [var content, var output])
{
    Console.Error.WriteLine("Builds the game's content: ContentBuilder CONTENT_FOLDER OUTPUT_FOLDER");
    return 2;
}

try
{
    ContentBuild.Run(content, output, Console.Out);
    return 0;
}
catch (AggregateException error) when (error.Flatten().InnerExceptions.All(IsExpected))
{
    foreach (var inner in error.Flatten().InnerExceptions)
    {
        Console.Error.WriteLine(inner.Message);
    }

    return 1;
}
catch (Exception error) when (IsExpected(error))
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

static bool IsExpected(Exception error) => error is ContentException or FileNotFoundException;
