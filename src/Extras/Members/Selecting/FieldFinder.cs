using System.Reflection;
using MemberAccess = KZRA.Core.ReflectionUtils;

namespace OstrelExtra;

/// <summary>A field that an author names, so that one component serves for several parts of another.</summary>
public abstract class FieldFinder
{
    public string fieldName = "";

    public bool IsValid => fieldName.Length > 0;
}

/// <inheritdoc/>
public sealed class FieldFinder<C, V> : FieldFinder where C : class
{
    /// <summary>What the field holds; the default if there is no such field of that kind.</summary>
    public V? Find(C? classObj)
    {
        if (classObj == null) return default;
        foreach (FieldInfo candidate in MemberAccess.GetAllFields_Cached(typeof(C), MemberAccess.CommonFlags, includeParentPrivate: true))
            if (candidate.Name == fieldName && typeof(V).IsAssignableFrom(candidate.FieldType)) return (V?)candidate.GetValue(classObj);
        return default;
    }
}
