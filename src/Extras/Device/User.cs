using Engine;
using KZRA.Core;

/// <summary>The player on this device. They always land in the same group of a test, without a server.</summary>
public sealed class User
{
    private const string FallbackKey = "__FallbackUserID__";

    private static readonly string[] SegmentNames = ["Crown", "Stars"];

    [RunState] private static User? _current;

    private User()
    {
        ID = Utils.VendorIdentifier;
        if (ID.Length == 0) ID = Preferences.GetText(FallbackKey);
        if (ID.Length == 0) Preferences.SetText(FallbackKey, ID = Guid.NewGuid().ToString());
        Logger.Log<User>("Current User: {0}, Segment = {1}", ID, Segment);
    }

    public static User Current => _current ??= new();

    public static int SegmentCount => SegmentNames.Length;

    public string ID { get; }

    public int Segment => StringUtils.StableHash(ID) & 1;

    public string SegmentName => SegmentNames[Segment];

    public IReadOnlyDictionary<string, string> Properties => new Dictionary<string, string> { ["segment"] = SegmentName };

    /// <summary>Chooses a number from 0 up to below the number of choices, each time the same.</summary>
    public int RandomChoice(int choices) => (int)(Math.Abs((long)StringUtils.StableHash(ID)) % choices);
}
