namespace Client;

static partial class Scenes
{
    static Feature Story => new();
}
