using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Engine.Tests;

public sealed class DeviceTests
{
    private const string ChildFolder = "KILLED_PLAYER_FOLDER";
    private const int LongText = 100_000;

    private readonly string _folder = TestFolder.New();

    /// <summary>In a child process, plays on and on, until the parent kills it.</summary>
    [ModuleInitializer]
    internal static void PlayUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(ChildFolder) is not { } folder) return;
        using GameRun run = new(folder: folder);
        Preferences.SetInt("n", 7);
        for (int i = 0; ; i++)
        {
            Preferences.SetText("long", new string((char)('a' + i % 26), LongText));
            if (i == 3) Files.WriteInBackground(static () => File.WriteAllText(Path.Combine(Files.Persistent, "ready"), ""));
        }
    }

    [Fact]
    public void A_killed_process_loses_no_preference_and_frees_its_folder()
    {
        string program = Path.Combine(AppContext.BaseDirectory, typeof(DeviceTests).Assembly.GetName().Name!);
        if (OperatingSystem.IsWindows()) program += ".exe";
        using Process child = Process.Start(new ProcessStartInfo(program) { Environment = { [ChildFolder] = _folder } })!;
        try
        {
            Assert.True(SpinWait.SpinUntil(() => File.Exists(Path.Combine(_folder, "files", "ready")), TimeSpan.FromSeconds(30)));
            // What others read now is what a kill at this moment would leave.
            string store = Path.Combine(_folder, "preferences.json");
            Assert.Equal(0, Enumerable.Range(0, 200).Count(_ => !ReadWhileWritten(store).EndsWith('}')));
            // A second game would save over the first one's progress.
            Assert.Contains("not open already", Assert.Throws<IOException>(() => new GameRun(folder: _folder)).Message);
        }
        finally
        {
            child.Kill();
            child.WaitForExit();
        }

        using GameRun run = new(folder: _folder);
        Assert.Equal(7, Preferences.GetInt("n"));
        string text = Preferences.GetText("long");
        Assert.Equal(new string(text[0], LongText), text);
        Assert.Empty(Log.Lines);
    }

    private static string ReadWhileWritten(string path)
    {
        using FileStream stream = new(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        return new StreamReader(stream).ReadToEnd();
    }

    [Fact]
    public void Preferences_come_back_as_they_were()
    {
        using (new GameRun(folder: _folder))
        {
            Preferences.SetFloat("volume", 1.5f);
            Preferences.SetText("name", "Säge \"1\"\n");
            Preferences.SetText("list", "[1, 2]");
            Preferences.SetInt("gone", 1);
            Preferences.Delete("gone");
        }
        using (new GameRun(folder: _folder))
        {
            Assert.Equal(1.5f, Preferences.GetFloat("volume"));
            Assert.Equal("Säge \"1\"\n", Preferences.GetText("name"));
            Assert.Equal(3, Preferences.GetInt("gone", 3));
            Assert.Equal([1, 2], Preferences.GetRecord<int[]>("list")!);
            Assert.Null(Preferences.GetRecord<int[]>("name"));
            Assert.Null(Preferences.GetRecord<int[]>("gone"));
            Preferences.DeleteAll();
            Assert.False(Preferences.Has("name"));
        }
        File.WriteAllText(Path.Combine(_folder, "preferences.json"), "{ broken");
        using (new GameRun(folder: _folder))
        {
            Preferences.SetInt("n", 1);
            Assert.Equal(LogLevel.Error, Assert.Single(Log.Lines).Level);
        }
        Assert.Equal("{ broken", File.ReadAllText(Path.Combine(_folder, "preferences.json.unreadable")));
    }

    [Fact]
    public void A_preference_waits_for_its_turn_on_the_disk_but_the_game_does_not()
    {
        using ManualResetEventSlim disk = new();
        using (new GameRun(folder: _folder))
        {
            Files.WriteInBackground(disk.Wait);
            Preferences.SetInt("n", 1);
            Preferences.SetInt("n", 2);
            Assert.Equal(2, Preferences.GetInt("n"));
            Assert.False(File.Exists(Path.Combine(_folder, "preferences.json")));
            disk.Set();
        }
        using (new GameRun(folder: _folder)) Assert.Equal(2, Preferences.GetInt("n"));
    }

    [Fact]
    public void Each_run_without_a_folder_has_its_own()
    {
        string first;
        using (new GameRun())
        {
            first = Files.Persistent;
            File.WriteAllText(Path.Combine(first, "save"), "1");
            Preferences.SetInt("n", 1);
        }
        Assert.False(Directory.Exists(first));
        using (new GameRun())
        {
            Assert.Empty(Directory.GetFiles(Files.Persistent));
            Assert.False(Preferences.Has("n"));
        }
    }

    [Fact]
    public void A_folder_that_can_not_be_written_stops_the_start()
    {
        string file = Path.Combine(_folder, "file");
        File.WriteAllText(file, "");
        IOException exception = Assert.Throws<IOException>(() => new GameRun(folder: Path.Combine(file, "game")));
        Assert.Contains($"write to the folder {file}", exception.Message);
        new GameRun(folder: _folder).Dispose();
    }

    [Fact]
    public void Closing_waits_for_background_writes_in_their_order()
    {
        string path;
        using (GameRun run = new(folder: _folder))
        {
            path = Path.Combine(Files.Persistent, "save");
            Task failing = Files.WriteInBackground(() => throw new IOException("full"));
            Files.WriteInBackground(() =>
            {
                Thread.Sleep(50);
                Files.Write(path, [1]);
            });
            Files.WriteInBackground(() => Files.Write(path, [2]));
            Assert.Throws<AggregateException>(failing.Wait);
            Assert.Contains("full", Assert.Single(Log.Lines).Text);
        }
        Assert.Equal([2], File.ReadAllBytes(path));
    }

    [Fact]
    public void The_device_is_asked_once_and_opens_only_web_pages()
    {
        string id;
        List<int> answers = [];
        using (new GameRun(folder: _folder))
        {
            id = Device.Id;
            Device.Ask("Quit?", "", ["Yes", "No"], answers.Add);
            DeviceDialog dialog = Assert.Single(Device.Dialogs);
            dialog.Answer(1);
            dialog.Answer(0);
            Assert.Equal([1], answers);

            Assert.True(Device.Open("https://example.org/a?b"));
            Assert.All(["file:///etc/passwd", "/bin/sh", "javascript:x", "a b"], a => Assert.False(Device.Open(a)));
            Assert.Equal("example.org", Device.LastPage!.Host);
        }
        using (new GameRun(folder: _folder)) Assert.Equal(id, Device.Id);
        using (new GameRun()) Assert.NotEqual(id, Device.Id);
    }
}
