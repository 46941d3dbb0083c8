using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace Selvane.Sdk;

/// <summary>What the publisher is told of one event, or asked with: values by their keys, in the order in which they were added. No key comes twice.</summary>
public sealed partial class EventData : OrderedDictionary<string, object?>
{
    public const string HeartBeat = "heart_beat", Install = "install";

    private const string NameKey = "event_name", Uuid = "event_uuid", AttemptNumber = "attempt_number", GeneratedAtKey = "generated_at",
        SentAtKey = "sent_at", SessionIdKey = "session_id";

    private static readonly JsonSerializerOptions JsonOptions = new()
    {
        Converters = { new BigIntegerWriter() },
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    private readonly AppKnowledge? _knowledge;
    private DateTime? _generationTime;

    /// <summary>Makes a record without a name: what a request is sent with.</summary>
    public EventData(AppKnowledge knowledge) => _knowledge = knowledge;

    public EventData(AppKnowledge knowledge, string eventName) : this(knowledge)
    {
        Add(NameKey, eventName);
        Add(Uuid, Guid.NewGuid());
    }

    /// <summary>One that was kept in a file. It is complete.</summary>
    public EventData(IEnumerable<KeyValuePair<string, object?>> kept) : base(kept)
    {
    }

    /// <summary>Empty if it is no event.</summary>
    public string UUID => TextOf(Uuid);

    public string Name => TextOf(NameKey);

    /// <summary>Whether losing the event would mean losing money, or a player.</summary>
    public bool IsPrecious => Name is Install or "purchase";

    /// <summary>Null if nobody knows.</summary>
    public DateTime? GenerationTime => _generationTime ??= TimeOf(GeneratedAtKey);

    /// <summary>When it was last sent; null before that.</summary>
    public DateTime? SendingTime => TimeOf(SentAtKey);

    /// <summary>The session in which the event happened.</summary>
    public string Session => TextOf(SessionIdKey);

    private AppKnowledge Knowledge => _knowledge ?? throw new InvalidOperationException("An event that was kept in a file is complete.");

    public static byte[] ToJson(IEnumerable<EventData> events) =>
        JsonSerializer.SerializeToUtf8Bytes<IEnumerable<IReadOnlyDictionary<string, object?>>>(events, JsonOptions);

    public void SetSessionIdIfNull(string? currentSessionId) => SetIfEmpty(SessionIdKey, currentSessionId);

    public void SetPlayerIdIfNull(string? currentPlayerId) => SetIfEmpty("player_id", currentPlayerId);

    /// <summary>Counts how often it was sent before. What comes from a file counts from 1.</summary>
    public void CollectAttemptNumber() =>
        this[AttemptNumber] = !TryGetValue(AttemptNumber, out object? number) ? 0 : number is int attempts ? attempts + 1 : 1;

    public void CollectSentAt() => this[SentAtKey] = ToText(WallClock.UtcNow);

    /// <summary>What is sent tells when it happened by the player's own clock.</summary>
    public void LocalizeGeneratedAt()
    {
        if (GenerationTime is { } time) this[GeneratedAtKey] = ToText(time.ToLocalTime());
    }

    public byte[] ToJson() => JsonSerializer.SerializeToUtf8Bytes<IReadOnlyDictionary<string, object?>>(this, JsonOptions);

    /// <summary>Writes all values as the end of an address.</summary>
    public string ToGetQuery() =>
        Count == 0 ? "" : "?" + string.Join('&', this.Select(static pair => $"{pair.Key}={Uri.EscapeDataString(ToText(pair.Value))}"));

    public override string ToString() => string.Concat(this.Select(static pair => $"{pair.Key}: {ToText(pair.Value)}\n"));

    private string TextOf(string key) => ToText(this.GetValueOrDefault(key));

    private DateTime? TimeOf(string key) =>
        DateTime.TryParse(TextOf(key), CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out DateTime time) ? time : null;

    private static string ToText(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    private static string ToText(DateTime time) => time.ToString("O", CultureInfo.InvariantCulture);

    private void SetIfEmpty(string key, string? value)
    {
        if (TextOf(key) == "") this[key] = value;
    }

    private EventData With(string key, object? value)
    {
        Add(key, value);
        return this;
    }

    /// <summary>Amounts of money outgrow every other number.</summary>
    private sealed class BigIntegerWriter : JsonConverter<BigInteger>
    {
        public override BigInteger Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => throw new NotSupportedException();

        public override void Write(Utf8JsonWriter writer, BigInteger value, JsonSerializerOptions options) =>
            writer.WriteRawValue(value.ToString(CultureInfo.InvariantCulture));
    }
}
