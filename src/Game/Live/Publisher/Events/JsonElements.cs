namespace Selvane.Sdk;

/// <summary>Parts of the publisher's configuration, by the names they have there.</summary>
public static class JsonElements
{
    /// <summary>A test that the player takes part in.</summary>
    public sealed record AbTestElement(
        string config_uuid, string ab_test_uuid, string ab_block_uuid, string group_config_uuid, string group_config_name, string element_id,
        string element_version);
}
