/// <summary>Gives tests folders to write in. All of them go when the test program ends.</summary>
internal static class TestFolder
{
    private static readonly DirectoryInfo All = Directory.CreateTempSubdirectory("sawmill-tests-");
    private static int _count;

    static TestFolder() => AppDomain.CurrentDomain.ProcessExit += static (_, _) => All.Delete(recursive: true);

    public static string New() => All.CreateSubdirectory($"{Interlocked.Increment(ref _count)}").FullName;
}
