using Engine;
using OstrelExtra;

namespace KZRA.Core.Reflection;

/// <summary>Logs what is wrong with a path, together with who was using it.</summary>
public static class ReflectionWrapper
{
    private const string ReflectionPrefix = "Reflection";

    [RunState] private static readonly List<EngineObject> ReflectionContextStack = new(32);

    /// <summary>The object that is reading or writing, if it said so.</summary>
    public static EngineObject? ReflectionContext => ReflectionContextStack.Count > 0 ? ReflectionContextStack[^1] : null;

    /// <summary>What stands before every error.</summary>
    [field: RunState] public static string? ReflectionInfo { get; private set; }

    public static void PushContext(EngineObject context) => ReflectionContextStack.Add(context);

    public static void PopContext() => ReflectionContextStack.RemoveAt(ReflectionContextStack.Count - 1);

    public static void LogError(string error)
    {
        if (!string.IsNullOrEmpty(ReflectionInfo)) error = $"{ReflectionInfo}: {error}";
        if (ReflectionContext.Exists()) error += "\n" + GetReadableIdentifier(ReflectionContext);
        Log.Error($"[{ReflectionPrefix}] {error}", ReflectionContext);
    }

    /// <summary>Where an object stands in its scene, and its name.</summary>
    public static string GetReadableIdentifier(EngineObject o)
    {
        SceneObject? owner = ObjectUtils.GetGameObject(o);
        return owner == null ? $"{o}" : $"{ObjectUtils.BuildSceneObjectPath(owner.Transform.Parent ?? owner.Transform)} {o}";
    }

    /// <summary>Sets what stands before errors until it is disposed.</summary>
    public readonly struct Info : IDisposable
    {
        private readonly string? _prevInfo = ReflectionInfo;

        public Info(string s) => ReflectionInfo = s;

        public void Dispose() => ReflectionInfo = _prevInfo;
    }
}
