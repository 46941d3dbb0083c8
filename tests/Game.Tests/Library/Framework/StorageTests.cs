/*
 * Checks that saved data survives failed writes, damaged files and a killed program. Within a
 * GameRun, tests write through one storage and open the same path again, so that they see what
 * reached the disk. Beside a save, "-tmp" is used while writing, "-bak" holds the former state and
 * "-damaged" keeps what could not be read. The kill test runs a separate program instead, because
 * only a real process can be stopped halfway through a write.
 */
using System.Diagnostics;
using Engine;
using Varrow;

namespace Game.Tests.Library.Framework;

/// <summary>Whatever happens to the program or its files, a player keeps what they have.</summary>
public class StorageTests
{
    /// <summary>
    /// Makes a new storage on each call, so a check through it reads the file and not the memory of
    /// an earlier one.
    /// </summary>
    private static BinaryPersistentDataStorage Open(string name = "data.dat") => new(FileUtils.GetDocumentPath(name));

    [Fact]
    public void A_state_lasts_and_leaves_nothing_beside_it()
    {
        using GameRun run = new();
        BinaryDataStorage first = BinaryDataStorageShared.Get(FileUtils.GetDocumentPath("data.dat"));
        Assert.Same(first, BinaryDataStorage.Instance);
        // A missing file also counts as corrupted; the flag means that the storage began without a
        // saved state.
        Assert.Equal((true, 1), (first.IsCorrupted, first.Level));
        Assert.Throws<NotSupportedException>(() => first.Gold = 5);
        first.Set("a", 1);
        first.Save();
        first.Set("a", 2);
        first.Save();
        // The second save replaced an existing file, and still no temporary or former file stays
        // behind.
        Assert.Equal([first.Path], Directory.GetFiles(FileUtils.GetDocumentDirectory()));
        BinaryPersistentDataStorage second = Open();
        Assert.Equal((false, 2, 1), (second.IsCorrupted, second.Get<int>("a"), second.Get<int>("__level__")));
        Assert.Throws<ArgumentNullException>(() => second.Save(null));

        second.Save(new BinarySerializer(), FileUtils.GetDocumentPath("copy.dat"));
        second.Delete();
        Assert.Equal((2, true), (Open("copy.dat").Get<int>("a"), Open().IsCorrupted));
    }

    [Fact]
    public void The_latest_state_is_written_last_and_as_it_was_when_asked()
    {
        using GameRun run = new();
        BinaryPersistentDataStorage storage = Open();
        storage.Set("a", 1);
        Task first = storage.SaveAsync();
        storage.Set("a", 2);
        storage.SaveAsync();
        storage.Set("a", 3);
        // Opening has to wait for the saves under way. It finds 2 and not 3, because a save keeps
        // the values from the moment it was asked for.
        Assert.Equal(2, Open().Get<int>("a"));
        storage.Save();
        Assert.Equal(3, Open().Get<int>("a"));
        run.Frame(0.1);
        Assert.True(first.IsCompletedSuccessfully);

    }

    [Fact]
    public void A_save_that_fails_says_so_and_harms_nothing()
    {
        using GameRun run = new();
        BinaryPersistentDataStorage storage = Open();
        storage.Set("a", 1);
        storage.Save();

        // A value that can't be written makes the save throw and log, before the good file is
        // touched.
        storage.Set("a", new Uri("http://localhost"));
        Assert.Throws<NotSupportedException>(storage.Save);
        Assert.StartsWith($"[DataStorage] Saving {storage.Path} error A save file can't hold a System.Uri.", Log.Lines[^1].Text);

        storage.Set("a", 2);
        // A directory in place of the temporary file makes writing fail although the data is fine.
        string inTheWay = Directory.CreateDirectory(storage.Path + "-tmp").FullName;
        Assert.ThrowsAny<Exception>(storage.Save);
        // The asynchronous save doesn't throw here but reports through its task.
        Task failing = storage.SaveAsync();
        Assert.Equal(1, Open().Get<int>("a"));
        run.Frame(0.1);
        Assert.True(failing.IsFaulted);
        Assert.StartsWith($"[DataStorage] Async Saving {storage.Path} error ", Log.Lines[^1].Text);

        Directory.Delete(inTheWay);
        storage.Save();
        Assert.Equal(2, Open().Get<int>("a"));
    }

    [Fact]
    public void The_former_state_returns_when_the_latest_is_missing_or_damaged()
    {
        using GameRun run = new();
        BinaryPersistentDataStorage storage = Open();
        storage.Set("a", 1);
        storage.Save();
        string path = storage.Path, backup = path + "-bak";
        File.Move(path, backup);
        // The order counts: Open brings the backup back under its proper name, and only then is
        // the backup expected to be gone.
        Assert.Equal((false, 1, false), (Open().IsCorrupted, storage.Get<int>("a"), File.Exists(backup)));
        Assert.Equal($"Error: [DataStorage] Recover {path} from {backup}", Assert.Single(Log.Lines).ToString());

        File.Copy(path, backup);
        File.WriteAllText(path, "damaged");
        // The first Open restores the state from the backup, the second reads the restored file.
        Assert.Equal((false, 1), (Open().IsCorrupted, Open().Get<int>("a")));
        Assert.Equal("damaged", File.ReadAllText(path + "-damaged"));

        // The backup was used up above, so this time the storage can only start empty. The
        // unreadable file gets the suffix "-2" because "-damaged" is taken.
        File.WriteAllText(path, "");
        storage = Open();
        Assert.Equal((true, 0), (storage.IsCorrupted, storage.Data.Count));
        storage.Save();
        Assert.False(Open().IsCorrupted);
        Assert.Equal(["data.dat", "data.dat-damaged", "data.dat-damaged-2"],
            Directory.GetFiles(FileUtils.GetDocumentDirectory()).Select(Path.GetFileName).Order(StringComparer.Ordinal));
    }

    /// <summary>Damage anywhere is noticed, even where it would still make a readable file.</summary>
    [Fact]
    public void A_thousand_damaged_files_harm_nobody()
    {
        using GameRun run = new(seed: 1);
        BinaryPersistentDataStorage storage = Open();
        for (int i = 0; i < 20; i++) storage.Set("amount " + i, i * 1e6);
        storage.Save();
        byte[] good = File.ReadAllBytes(storage.Path);
        string expected = Text(storage);
        int kept = 0, begun = 0;
        for (int i = 0; i < 1000; i++)
        {
            string path = FileUtils.GetDocumentPath(i + ".dat");
            byte[] damaged = Damage(good);
            File.WriteAllBytes(path, damaged);
            // Even numbers have an intact former state and must always come back; odd ones depend
            // on the damage being noticed.
            bool hasFormer = i % 2 == 0;
            if (hasFormer) File.WriteAllBytes(path + "-bak", good);

            BinaryPersistentDataStorage opened = Open(i + ".dat");
            if (opened.IsCorrupted) begun++;
            else kept++;
            // A storage either holds everything or nothing, never a part or a wrong amount.
            Assert.Equal(opened.IsCorrupted ? "" : expected, Text(opened));
            Assert.False(hasFormer && opened.IsCorrupted);
            if (opened.IsCorrupted) Assert.Equal(damaged, File.ReadAllBytes(path + "-damaged"));
        }
        // The 500 files with a backup are all kept. Of the others a few may be too, since clearing
        // bytes that were zero changes nothing.
        Assert.Equal((true, true), (kept >= 500, begun > 400));

        static string Text(BinaryPersistentDataStorage storage) => string.Join(' ', storage.Data);
    }

    /// <summary>
    /// Returns a damaged copy and leaves the given bytes alone: one flipped bit, a cut end, a run
    /// of zeros or a missing piece. The run is limited to what is left, so 300 at position 90 of
    /// 100 bytes becomes 10.
    /// </summary>
    private static byte[] Damage(byte[] good)
    {
        byte[] bytes = [.. good];
        int at = GameRandom.Range(0, bytes.Length), length = Math.Min(GameRandom.Range(1, 600), bytes.Length - at);
        switch (GameRandom.Range(0, 4))
        {
            case 0:
                bytes[at] ^= (byte)(1 << GameRandom.Range(0, 8));
                return bytes;
            case 1:
                return bytes[..at];
            case 2:
                bytes.AsSpan(at, length).Clear();
                return bytes;
            default:
                return [.. bytes[..at], .. bytes[(at + length)..]];
        }
    }

    [Fact]
    public void Killed_fifty_times_while_saving_the_game_goes_on_from_a_whole_state()
    {
        const int Games = 10, Kills = 5;
        Parallel.For(0, Games, new ParallelOptions { MaxDegreeOfParallelism = 5 }, static _ =>
        {
            string folder = Directory.CreateTempSubdirectory("killed-").FullName;
            int safe = 0;
            for (int i = 0; i < Kills; i++) safe = PlayAndKill(folder, safe, Random.Shared.Next(1, 20));
            // Each call begins by checking what the last kill left, so the fifth kill needs this
            // further start.
            PlayAndKill(folder, safe, 0);
            Directory.Delete(folder, recursive: true);
        });
    }

    /// <summary>Lets a program save a few states after another and kills it at some moment of the next.</summary>
    /// <returns>The last state that it called safe.</returns>
    private static int PlayAndKill(string folder, int safe, int states)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Saver.dll");
        ProcessStartInfo start = new("dotnet", [program, folder]) { RedirectStandardOutput = true };
        using Process game = Process.Start(start)!;
        try
        {
            // The program first prints the state it found, then the number of each state once it
            // is saved.
            int found = int.Parse(game.StandardOutput.ReadLine()!);
            Assert.True(found >= safe, $"State {safe} was safe, but {found} was found.");
            for (int i = 0; i < states; i++) safe = int.Parse(game.StandardOutput.ReadLine()!);
            // Up to 9 milliseconds of waiting let the kill fall at different points of the next
            // save.
            Thread.Sleep(Random.Shared.Next(10));
        }
        finally
        {
            // Also reached when the check fails, so no program is left running.
            game.Kill();
        }
        // States printed before the kill but not read yet were saved too. The last line may be cut
        // short, so text that is no number is skipped and a smaller number can't lower the result.
        foreach (string line in game.StandardOutput.ReadToEnd().Split('\n'))
            if (int.TryParse(line, out int state)) safe = Math.Max(safe, state);
        game.WaitForExit();
        return safe;
    }
}
