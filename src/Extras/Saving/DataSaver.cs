using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace OstrelExtra;

/// <summary>Keeps one object in a readable file of its own. Saves of the game have storages, which outlive damage.</summary>
public sealed class DataSaver<T>(string? fileName = null)
{
    private static readonly JsonSerializerOptions Options = new()
    {
        WriteIndented = true,
        IncludeFields = true,
        Converters = { new BigIntegerConverter() },
    };

    private readonly string _filePath = FileUtils.GetDocumentPath(string.IsNullOrWhiteSpace(fileName) ? "gameData.dat" : fileName);

    public void SaveData(T data)
    {
        Files.Write(_filePath, JsonSerializer.SerializeToUtf8Bytes(data, Options));
        Log.Info($"Data saved at {_filePath}");
    }

    /// <summary>The default value without a file.</summary>
    public T? LoadData()
    {
        if (!File.Exists(_filePath))
        {
            Log.Info("No file to load data");
            return default;
        }
        T? data = JsonSerializer.Deserialize<T>(File.ReadAllBytes(_filePath), Options);
        Log.Info($"Data loaded from {_filePath}");
        return data;
    }

    public void RemoveData()
    {
        File.Delete(_filePath);
        Log.Info($"Removed data at {_filePath}");
    }

    /// <summary>Large numbers as texts, since not every reader takes them as numbers.</summary>
    private sealed class BigIntegerConverter : JsonConverter<BigInteger>
    {
        public override BigInteger Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String
                ? BigInteger.Parse(reader.GetString()!, CultureInfo.InvariantCulture)
                : throw new JsonException("Expected string for BigInteger");

        public override void Write(Utf8JsonWriter writer, BigInteger value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ToString(CultureInfo.InvariantCulture));
    }
}
