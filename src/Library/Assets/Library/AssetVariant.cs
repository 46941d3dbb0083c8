using Engine;

namespace Qxv.AssetManager;

/// <summary>An id that means another asset in each world.</summary>
public sealed class AssetVariant
{
    /// <summary>The ending that marks such ids.</summary>
    public const string Ending = "__v__";

    [Authored] private string _id = "";

    /// <summary>The id of each world's asset; worlds beyond the last one take the first.</summary>
    public List<string> variants = [];

    public string ID => _id;

    public string Get(int index) => variants[index < variants.Count ? index : 0];
}
