using System.Text.Json;

namespace Selvane.Sdk;

/// <summary>What the publisher's client reads and keeps, by the names it has there.</summary>
public static class JsonElements
{
    /// <summary>A test that the player takes part in.</summary>
    public sealed record AbTestElement(
        string config_uuid, string ab_test_uuid, string ab_block_uuid, string group_config_uuid, string group_config_name, string element_id,
        string element_version);

    public sealed record AbTests(AbTestElement[]? ab_tests);

    /// <param name="blocks">What is set.</param>
    public sealed record ConfigStub(string? calver, string? bundle_version, JsonElement? blocks);

    /// <summary>Notes that the game did not answer.</summary>
    /// <param name="ram">What it took, in megabytes.</param>
    public sealed record ANRData(string text, int ram, string scene, DateTime time);
}
