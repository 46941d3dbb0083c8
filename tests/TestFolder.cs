[assembly: AssemblyFixture(typeof(TestFolder))]

/// <summary>Gives tests folders to write in. All of them go when the last test is over.</summary>
public sealed class TestFolder : IDisposable
{
    private static readonly DirectoryInfo All = Directory.CreateTempSubdirectory("sawmill-tests-");
    private static int _count;

    public static string New() => All.CreateSubdirectory($"{Interlocked.Increment(ref _count)}").FullName;

    public void Dispose() => All.Delete(recursive: true);
}
