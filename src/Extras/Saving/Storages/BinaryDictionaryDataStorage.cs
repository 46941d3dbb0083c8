namespace Varrow;

public class BinaryDictionaryDataStorage<K, V>(string path) : DictionaryDataStorage<K, V>(path, new BinarySerializer()) where K : notnull;
