using Engine;

namespace OstrelExtra;

public partial class SimpleSpawner
{
    public class ConfigBase
    {
        /// <summary>Destroys what stands below the spawn root when the spawner wakes up.</summary>
        public bool clearRootOnAwake;

        /// <summary>Reuses copies in place of making new ones.</summary>
        public bool usePooling = true;

        /// <summary>A new count begins with new copies.</summary>
        public bool despawnBeforeSpawn;

        public bool despawnOnDisable;

        /// <summary>Puts each copy where the spawn root is.</summary>
        public bool spawnResetTransform = true;

        /// <summary>Gives it the root's size too.</summary>
        public bool spawnResetScale = true;
    }

    public class ConfigEvents
    {
        public DesignerEvent<EngineObject?> onSpawned = new();
        public DesignerEvent<EngineObject?> onDespawned = new();
    }
}
