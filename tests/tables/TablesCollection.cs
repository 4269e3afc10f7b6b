namespace TeeSurge.Tests;

/// <summary>Tests that load tables, or listen for what is logged meanwhile: all others in the process share both.</summary>
[CollectionDefinition("Tables", DisableParallelization = true)]
public class TablesCollection;
