using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Engine;

/// <summary>
/// The classes of the engine and of all assemblies that were added to it. There are thousands, and the runtime needs a while for each: it loads
/// those whose name somebody asks for.
/// </summary>
public static class TypeCatalog
{
    private static readonly Lock Adding = new();
    private static Action? _addSeldomUsed;

    /// <summary>Never changed but replaced: somebody may be reading it.</summary>
    [Knowledge] private static AssemblyNames[] _assemblies = [];
    [Knowledge] private static AllTypes _all = new([], []);

    [Knowledge] private static ConcurrentDictionary<string, IReadOnlyCollection<Type>> _named = [];

    static TypeCatalog() => Add(typeof(TypeCatalog).Assembly);

    /// <summary>Changes when assemblies are added.</summary>
    public static int Version => _assemblies.Length;

    /// <summary>All of them, sorted by full name. The first time takes a third of a second: whoever knows a name asks for that.</summary>
    public static IReadOnlyCollection<Type> All
    {
        get
        {
            (AllTypes all, AssemblyNames[] assemblies) = (_all, _assemblies);
            if (all.Assemblies != assemblies)
                _all = all = new(assemblies, Sort(assemblies.SelectMany(static assembly => assembly.Assembly.GetTypes())));
            return all.Types;
        }
    }

    /// <summary>Those of a short name, sorted by full name. From any thread.</summary>
    public static IReadOnlyCollection<Type> Named(string name) =>
        _named.GetOrAdd(name, static name => Sort(_assemblies.SelectMany(assembly => assembly.Find(name))));

    /// <summary>Those that an attribute stands on, sorted by full name. All others stay unknown to the runtime.</summary>
    public static IReadOnlyCollection<Type> Marked<T>() where T : Attribute =>
        Sort(_assemblies.SelectMany(static assembly => assembly.FindMarked(typeof(T).Name)));

    /// <summary>The first class of a short name that fits, also one of those that become known only when asked for.</summary>
    public static Type? Find(string name, Func<Type, bool> fits) =>
        Named(name).FirstOrDefault(fits) ?? (TryAddMore() ? Named(name).FirstOrDefault(fits) : null);

    /// <summary>The first class that fits, also one of those that become known only when asked for.</summary>
    public static Type? Find(Func<Type, bool> fits) => All.FirstOrDefault(fits) ?? (TryAddMore() ? All.FirstOrDefault(fits) : null);

    /// <summary>Makes the classes of an assembly known to content files. Once is enough for the process.</summary>
    public static void Add(Assembly assembly)
    {
        lock (Adding)
        {
            if (Array.Exists(_assemblies, known => known.Assembly == assembly)) return;
            _assemblies = [.. _assemblies, new(assembly)];
            _named = [];
        }
    }

    /// <param name="add">Adds further classes, once somebody asks for one that is not here: a start that needs none of them is shorter.</param>
    public static void AddWhenAsked(Action add) => _addSeldomUsed = add;

    /// <summary>For whoever misses a class by its name. If this is true, further ones are known now: look again.</summary>
    public static bool TryAddMore()
    {
        if (Interlocked.Exchange(ref _addSeldomUsed, null) is not { } add) return false;
        add();
        return true;
    }

    /// <summary>Of two with the same full name, the one that was added last counts. Those that the compiler has made are left out.</summary>
    private static IReadOnlyCollection<Type> Sort(IEnumerable<Type> types)
    {
        SortedDictionary<string, Type> byFullName = new(StringComparer.Ordinal);
        foreach (Type type in types)
            if (type.FullName is { } name && !name.Contains('<')) byFullName[name] = type;
        return byFullName.Values;
    }

    /// <param name="Assemblies">Those that were known when it was made.</param>
    private sealed record AllTypes(AssemblyNames[] Assemblies, IReadOnlyCollection<Type> Types);

    /// <summary>The names of an assembly's classes, as they stand in its file.</summary>
    private sealed unsafe class AssemblyNames
    {
        private readonly MetadataReader _reader;
        private readonly Dictionary<string, List<TypeDefinitionHandle>> _byName = [];

        public AssemblyNames(Assembly assembly)
        {
            Assembly = assembly;
            if (!assembly.TryGetRawMetadata(out byte* start, out int length))
                throw new ArgumentException($"{assembly} was made while the program runs.");
            _reader = new(start, length);
            foreach (TypeDefinitionHandle type in _reader.TypeDefinitions)
            {
                string name = _reader.GetString(_reader.GetTypeDefinition(type).Name);
                if (name.Contains('<')) continue;
                if (!_byName.TryGetValue(name, out List<TypeDefinitionHandle>? types)) _byName[name] = types = new(1);
                types.Add(type);
            }
        }

        public Assembly Assembly { get; }

        public IEnumerable<Type> Find(string name) =>
            _byName.TryGetValue(name, out List<TypeDefinitionHandle>? types) ? types.Select(type => Load(type)) : [];

        public IEnumerable<Type> FindMarked(string attribute)
        {
            foreach (CustomAttributeHandle handle in _reader.CustomAttributes)
            {
                CustomAttribute mark = _reader.GetCustomAttribute(handle);
                if (mark.Parent.Kind == HandleKind.TypeDefinition && _reader.StringComparer.Equals(NameOf(mark.Constructor), attribute))
                    yield return Load(mark.Parent);
            }
        }

        /// <summary>The name of the attribute that it makes. Its class can stand in this assembly or in another one.</summary>
        private StringHandle NameOf(EntityHandle constructor)
        {
            EntityHandle type = constructor.Kind == HandleKind.MethodDefinition
                ? _reader.GetMethodDefinition((MethodDefinitionHandle)constructor).GetDeclaringType()
                : _reader.GetMemberReference((MemberReferenceHandle)constructor).Parent;
            return type.Kind switch
            {
                HandleKind.TypeDefinition => _reader.GetTypeDefinition((TypeDefinitionHandle)type).Name,
                HandleKind.TypeReference => _reader.GetTypeReference((TypeReferenceHandle)type).Name,
                _ => default,
            };
        }

        private Type Load(EntityHandle type) => Assembly.ManifestModule.ResolveType(MetadataTokens.GetToken(type));
    }
}
