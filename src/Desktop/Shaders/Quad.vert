layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec2 vertexUv;
layout(location = 2) in vec4 vertexTint;
layout(location = 3) in vec4 vertexOutline;
layout(location = 4) in vec4 vertexStyle;

uniform mat4 view;

out vec2 uv;
out vec4 tint;
out vec2 place;
out vec4 outline;
out vec4 style;

void main()
{
    gl_Position = view * vec4(vertexPosition, 1.0);
    // The engine's depth runs from 0 to 1, the graphics card's from -1 to 1.
    gl_Position.z = gl_Position.z * 2.0 - gl_Position.w;
    uv = vertexUv;
    tint = vertexTint;
    place = vertexPosition.xy * 100.0;
    outline = vertexOutline;
    style = vertexStyle;
}
