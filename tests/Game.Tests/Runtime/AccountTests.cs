using System.Text;
using System.Text.Json.Nodes;
using Engine;
using Services;
using Varrow;
using Varrow.Authentication;
using Varrow.Server;

namespace Game.Tests.Runtime;

public sealed class AccountTests
{
    private readonly string _servers = TestFolder.New();

    /// <summary>A computer with a game on it, which may be new.</summary>
    private sealed class Computer : IDisposable
    {
        public Computer(string serverFolder, string? folder = null)
        {
            Run = new(folder: folder);
            Moods = OutsideParties.Install(serverFolder);
            Save = BinaryDataStorageShared.Get(FileUtils.GetDocumentPath("data.dat"));
            World = BinaryDataStorageShared.Get(FileUtils.GetDocumentPath("world.dat"));
            Client.Initialize([Save, World]);
            Api.Initialize();
            Run.Until(() => Api.Initialized);
        }

        public GameRun Run { get; }

        public Moods Moods { get; }

        public BinaryDataStorage Save { get; }

        public BinaryDataStorage World { get; }

        /// <summary>In both files.</summary>
        public string Planks
        {
            get => $"{Save.Get("planks", 0)} {World.Get("planks", 0)}";
            set
            {
                foreach (BinaryDataStorage storage in (ReadOnlySpan<BinaryDataStorage>)[Save, World])
                    storage.Set("planks", int.Parse(value));
                BinaryDataStorageShared.SaveAll().GetAwaiter().GetResult();
            }
        }

        /// <summary>Until the answer is there.</summary>
        public bool Ask(Action<Action<bool>> question)
        {
            bool? answer = null;
            question(isDone => answer = isDone);
            Run.Until(() => answer != null);
            return answer!.Value;
        }

        public void Dispose() => Run.Dispose();
    }

    [Fact]
    public void Developers_can_take_ways_to_sign_in_from_an_account()
    {
        using Computer computer = new(_servers);
        Assert.True(computer.Ask(Client.Bootstrap));
        IIdentityParty party = FirebaseAuthService.Party!;
        party.Link(new("google.com", "player", "")).GetAwaiter().GetResult();
        Assert.Equal([Credential.Password, "google.com"], party.CurrentUser!.Methods);
        DebugToolPanel.UnlinkSocial();
        Assert.Equal([Credential.Password], party.CurrentUser!.Methods);
        Assert.False(BlockUIStatics.IsBlocking);
    }

    [Fact]
    public void A_player_s_progress_comes_back_on_an_empty_computer()
    {
        using (Computer first = new(_servers))
        {
            Assert.True(first.Ask(Client.Bootstrap));
            string? device = Client.UserId;
            Assert.NotNull(device);
            Assert.False(first.Ask(Client.Upload));
            Assert.True(first.Ask(done => Client.ChangeProvider(AuthProvider.Google, done)));
            Assert.Equal((AuthProvider.Google, device), (CloudSettings.LastAuthProvider, Client.Auth.PreviousUserId));
            first.Save.Set("planks", 1234);
            Assert.True(first.Ask(Client.Upload));
            Assert.True(Settings.LastCloudSaveSynced >= 0);
        }
        using Computer second = new(_servers);
        Assert.True(second.Ask(Client.Bootstrap));
        Assert.Equal(0, second.Save.Get("planks", 0));
        Assert.True(second.Ask(done => Client.ChangeProvider(AuthProvider.Google, done)));
        Assert.Equal(1234, second.Save.Get("planks", 0));
        Assert.False(CloudSettings.PendingDownload);
        Assert.Empty(Logged.Errors);
    }

    [Fact]
    public void Whoever_asks_during_an_upload_hears_when_the_next_one_is_over()
    {
        using Computer own = new(_servers);
        Assert.True(own.Ask(Client.Bootstrap));
        Assert.True(own.Ask(done => Client.ChangeProvider(AuthProvider.Google, done)));
        Client.Upload(null);
        Assert.True(own.Ask(Client.Upload));
        Assert.True(own.Ask(done => Client.ChangeProvider(AuthProvider.Device, done)));
    }

    /// <summary>The program is killed after each step of the way to another account, until there are no more.</summary>
    [Fact]
    public void A_change_of_account_that_is_cut_off_mixes_up_nobody_s_progress()
    {
        string folder = TestFolder.New();
        KeepOnServer("1234");
        bool isChanged = false;
        for (int steps = 1; !isChanged; steps++)
        {
            using (Computer own = new(_servers, folder))
            {
                Assert.True(own.Ask(Client.Bootstrap));
                own.Planks = "7";
                int reached = 0;
                Client.OnStateChanged += () => reached++;
                Client.ChangeProvider(AuthProvider.Google, isDone => isChanged = isDone);
                own.Run.Until(() => reached >= steps || isChanged);
            }
            using (Computer own = new(_servers, folder))
            {
                Assert.True(own.Ask(Client.Bootstrap));
                Assert.Equal(CloudSettings.LastAuthProvider == AuthProvider.Google ? "1234 1234" : "7 7", own.Planks);
                own.Ask(Client.Upload);
                Assert.True(own.Ask(done => Client.ChangeProvider(AuthProvider.Google, done)));
                Assert.Equal("1234 1234", own.Planks);
                Assert.True(own.Ask(done => Client.ChangeProvider(AuthProvider.Device, done)));
            }
        }
    }

    [Fact]
    public void If_the_device_s_account_is_refused_a_new_one_takes_over_its_progress()
    {
        string folder = TestFolder.New();
        string? before;
        using (Computer own = new(_servers, folder))
        {
            Assert.True(own.Ask(Client.Bootstrap));
            (before, own.Planks) = (Client.UserId, "7");
            Preferences.SetText("_FirebaseDeviceProvider_Secret_", "damaged");
        }
        using (Computer own = new(_servers, folder))
        {
            Assert.True(own.Ask(Client.Bootstrap));
            Assert.Equal("7 7", own.Planks);
            Assert.NotEqual(before, Client.UserId);
        }
    }

    /// <summary>What they write is no mistake in the notation, but nothing that a server can work with.</summary>
    [Fact]
    public void Whatever_others_write_into_the_servers_files_the_next_start_signs_in()
    {
        string folder = TestFolder.New();
        KeepOnServer("1234", folder);
        foreach ((string file, string field, string wrong) in (ReadOnlySpan<(string, string, string)>)
            [("identity", "Secret", "\"x\""), ("identity", "Users", "null"), ("identity", "Users", "[null]"),
            ("identity", "Ways", "null"), ("identity", "Ways", "[{}]"),
            ("identity", "Id", "\"../a.b\\n\\u00e4\""), ("accounts", "Accounts", "null"), ("accounts", "Name", "null"), ("accounts", "Events", "[]")])
        {
            string path = Path.Combine(_servers, file + ".json");
            JsonNode content = JsonNode.Parse(File.ReadAllText(path))!;
            Change(content, field, wrong);
            File.WriteAllText(path, content.ToJsonString());
            using Computer own = new(_servers, folder);
            Assert.True(own.Ask(Client.Bootstrap), $"{field} = {wrong}");
            Assert.Equal("1234 1234", own.Planks);
        }
    }

    private static void Change(JsonNode? node, string field, string value)
    {
        if (node is JsonObject fields && fields.ContainsKey(field)) fields[field] = JsonNode.Parse(value);
        else foreach (JsonNode? inner in node as JsonArray ?? (node as JsonObject)?.Select(static entry => entry.Value) ?? []) Change(inner, field, value);
    }

    [Fact]
    public void A_damaged_file_comes_back_from_the_server()
    {
        string folder = TestFolder.New();
        KeepOnServer("1234", folder);
        File.WriteAllText(Path.Combine(folder, "files/world.dat"), "damaged");
        using (Computer own = new(_servers, folder))
        {
            Assert.Equal("1234 0", own.Planks);
            Assert.True(own.Ask(Client.Bootstrap));
            Assert.Equal("1234 1234", own.Planks);
        }
    }

    [Fact]
    public void A_backup_of_another_version_is_not_replaced_by_someone_else_s_progress()
    {
        KeepOnServer("1234");
        string backup = Directory.GetFiles(_servers).Where(file => !file.EndsWith(".json")).MaxBy(File.GetLastWriteTimeUtc)!;
        File.WriteAllText(backup, "from the future");
        using Computer own = new(_servers);
        Assert.True(own.Ask(Client.Bootstrap));
        own.Planks = "7";
        Assert.False(own.Ask(done => Client.ChangeProvider(AuthProvider.Google, done)));
        own.Ask(Client.Upload);
        Assert.Equal(("7 7", AuthProvider.Device, "from the future"),
            (own.Planks, CloudSettings.LastAuthProvider, File.ReadAllText(backup)));
    }

    [Fact]
    public void A_backup_that_nobody_can_read_holds_up_no_start()
    {
        string folder = TestFolder.New();
        KeepOnServer("1234", folder);
        string backup = Directory.GetFiles(_servers, "*.backup").MaxBy(File.GetLastWriteTimeUtc)!;
        File.WriteAllText(backup, "from the future");
        using Computer own = new(_servers, folder);
        // As after a session that was over.
        CloudSettings.PendingDownload = true;
        Assert.True(own.Ask(Client.Bootstrap));
        own.Ask(Client.Upload);
        Assert.Equal(("1234 1234", AuthProvider.Device, "from the future"),
            (own.Planks, CloudSettings.LastAuthProvider, File.ReadAllText(backup)));
    }

    /// <summary>Someone has played elsewhere.</summary>
    private void KeepOnServer(string planks, string? folder = null)
    {
        using Computer elsewhere = new(_servers, folder);
        Assert.True(elsewhere.Ask(Client.Bootstrap));
        Assert.True(elsewhere.Ask(done => Client.ChangeProvider(AuthProvider.Google, done)));
        elsewhere.Planks = planks;
        Assert.True(elsewhere.Ask(Client.Upload));
    }

    [Fact]
    public void A_start_that_failed_goes_on_where_it_stopped()
    {
        using Computer computer = new(_servers);
        int handshakes = 0;
        Client.OnStateChanged += () => handshakes += CryptoUtils.PublicKey == "" ? 0 : 1;
        computer.Moods["game/account/login"] = Mood.Silent;
        Assert.False(computer.Ask(Client.Bootstrap));
        Assert.True(handshakes > 0);
        Assert.False(Client.Online);
        // Only the sign-in is left to do.
        computer.Moods["game/handshake"] = Mood.Broken;
        computer.Moods.Remove("game/account/login");
        Assert.True(computer.Ask(Client.Bootstrap));
        Assert.True(Client.Online);
    }

    [Theory]
    [InlineData("game/handshake", Mood.Silent, false)]
    [InlineData("game/handshake", Mood.Garbage, false)]
    [InlineData("game/account/login", Mood.Broken, false)]
    [InlineData("game/account/postlogin", Mood.Silent, true)]
    [InlineData("game/account/postlogin", Mood.Garbage, true)]
    public void Every_start_ends_whatever_the_server_does(string path, Mood mood, bool isStarted)
    {
        using Computer computer = new(_servers);
        computer.Moods[path] = mood;
        Assert.Equal(isStarted, computer.Ask(Client.Bootstrap));
    }

    [Fact]
    public void A_damaged_backup_replaces_nothing()
    {
        using Computer computer = new(_servers);
        computer.Save.Set("planks", 7);
        CloudSave backup = Client.CloudSave!;
        Assert.False(backup.Receive(Encoding.UTF8.GetBytes("no backup")));
        Assert.False(backup.Receive(BackupFormat.Pack([Encoding.UTF8.GetBytes("no save file")])));
        backup.ApplyDownloadedData(needReload: false);
        Assert.Equal(7, computer.Save.Get("planks", 0));
    }

    [Fact]
    public void A_backup_begins_with_a_table_of_its_files()
    {
        byte[][] files = [new byte[100], new byte[50], new byte[20]];
        using System.IO.Compression.GZipStream zip = new(new MemoryStream(BackupFormat.Pack(files)),
            System.IO.Compression.CompressionMode.Decompress);
        using BinaryReader reader = new(zip);
        Assert.Equal([0, 100, 150, -1, -1, -1, -1, -1, -1, -1], Enumerable.Range(0, 10).Select(_ => reader.ReadInt64()));
        Assert.Equal(170, reader.ReadBytes(1000).Length);
        Assert.Equal(files.Select(file => file.Length), BackupFormat.Unpack(BackupFormat.Pack(files)).Select(file => file.Length));
    }

    [Fact]
    public void A_result_that_the_server_did_not_sign_counts_as_none()
    {
        using GameRun run = new();
        CryptoUtils.CreateSessionKey();
        string result = CryptoUtils.Base64Encode("""{"success": 1, "name": "Anna"}""");
        string Answer(string signature) => $$"""{"signed": 1, "r": "{{result}}", "s": "{{signature}}"}""";
        UserInfoResponse real = ServerResponse.Parse<UserInfoResponse>(Answer(CryptoUtils.Sign(result)));
        UserInfoResponse forged = ServerResponse.Parse<UserInfoResponse>(Answer(CryptoUtils.Sign(result + "x")));
        Assert.Equal((true, "Anna"), (real.IsSuccess, real.Username));
        Assert.Equal((false, ""), (forged.IsSuccess, forged.Username));
    }

    [Theory]
    [InlineData("http://a/handshake?", "http://a/handshake?_v=13&_coun=zz")]
    [InlineData("http://a/gift/get?_v=13", "http://a/gift/get?_v=13&_coun=zz")]
    [InlineData("http://a/cloudsave", "http://a/cloudsave?_v=13&_coun=zz")]
    public void Every_address_tells_version_and_country(string address, string whole)
    {
        using GameRun run = new();
        Assert.Equal(whole, Api.PostProcessURLQuery(address));
    }
}
